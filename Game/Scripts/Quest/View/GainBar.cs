namespace NSQuest.View;

using NSCopperKettle.Base;

/// <summary>A bar that shows what will be added, or that nothing more can be.</summary>
public sealed class GainBar : UIView
{
    [Authored] Slider before, after;

    public void Setup(float before, float after)
    {
        Look("progress-fill");
        this.before.Value = before;
        this.after.Value = after;
    }

    /// <summary>The same, and what comes to it is seen to come.</summary>
    public void Grow(float before, float after)
    {
        Setup(before, before);
        Tween.KillAll(this);
        Tween.Float(this, before, after, 0.8f, now => this.after.Value = now).Delay(0.5f).Ease(Ease.InOutQuad);
    }

    /// <param name="blocked">Something has to grow first.</param>
    public void SetupFull(bool blocked)
    {
        Look(blocked ? "progress-blocked" : "progress-fill");
        before.Value = after.Value = 1;
    }

    void Look(string sprite) => before.Fill!.Object.Require<Image>().Sprite = Sprites.Find(sprite);
}
