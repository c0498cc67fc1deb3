namespace NSGacha.View;

/// <summary>Dust that turns slowly around something, with the game's own time.</summary>
public sealed class GachaSwirl : Component
{
    [Authored] Image target;

    protected override void EachFrame() => target.Material!.Set("_Clock", (float)FrameTime.Now);
}
