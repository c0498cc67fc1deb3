namespace NSCopperKettle.View;

using System.Numerics;

/// <summary>Every button of the game: it clicks after it did what it does.</summary>
public sealed class SoundButton : Button
{
    const float NoSeconds = 0.3f, NoReach = 7;

    protected override void WhenClicked() => SoundController.Instance?.PlayClick();

    protected override void WhenRefused() => Refuse();

    /// <summary>Shakes its head.</summary>
    public void Refuse()
    {
        SoundController.Instance?.PlaySound("NotEnough");
        Tween.Float(this, 1, 0, NoSeconds, left => Rect.ContentShift = new Vector2(MathF.Sin(left * 20) * NoReach * left, 0)).RealTime();
    }
}
