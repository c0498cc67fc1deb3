namespace NSCopperKettle.View;

using System.Numerics;

/// <summary>Every button of the game: it clicks after it did what it does.</summary>
public sealed class SoundButton : Button
{
    const float NoSeconds = 0.4f, NoReach = 16;

    bool saidNo;

    protected override void WhenClicked()
    {
        if (!saidNo) SoundController.Instance?.PlayClick();
        saidNo = false;
    }

    /// <summary>Whatever is being pressed says no.</summary>
    public static void RefusePress()
    {
        if (Answered is SoundButton pressed) pressed.Refuse();
        else SoundController.Instance?.PlaySound("NotEnough");
    }

    /// <summary>Shakes its head, and doesn't click as if all were well.</summary>
    public override void Refuse()
    {
        saidNo = Answered == this;
        SoundController.Instance?.PlaySound("NotEnough");
        Tween.Float(this, 1, 0, NoSeconds, left => Rect.ContentShift = new Vector2(MathF.Sin(left * 22) * NoReach * left, 0)).RealTime();
    }
}
