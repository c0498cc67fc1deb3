namespace NSGacha.View;

/// <summary>Keeps the orb alive: light turns inside it, and fills it as its energy grows.</summary>
public sealed class GachaOrb : Component
{
    [Authored] Image target;
    Material material = null!;

    /// <summary>0 to 1.</summary>
    public float Energy { get; set; }
    public Sprite Picture { get => target.Sprite!; set => target.Sprite = value; }

    protected override void WhenCreated() => target.Material = material = target.Material!.Copy();

    protected override void EachFrame()
    {
        material.Set("_Energy", Energy);
        material.Set("_Clock", (float)FrameTime.SinceStart);
    }
}
