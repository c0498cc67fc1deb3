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

    /// <param name="blocked">Something has to grow first.</param>
    public void SetupFull(bool blocked)
    {
        Look(blocked ? "progress-blocked" : "progress-fill");
        before.Value = after.Value = 1;
    }

    void Look(string sprite) => before.Fill!.Object.Require<Image>().Sprite = Sprites.Find(sprite);
}
