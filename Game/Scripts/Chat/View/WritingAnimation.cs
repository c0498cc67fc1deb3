namespace NSChat.View;

using NSCopperKettle.Base;

/// <summary>Three dots that take turns: somebody writes.</summary>
public sealed class WritingAnimation : View
{
    const float Round = 1.2f;
    [Authored] List<Image> dot;
    float time;

    protected override void EachFrame()
    {
        time = (time + FrameTime.Delta) % Round;
        for (var i = 0; i < dot.Count; i++) dot[i].Color = dot[i].Color.WithAlpha(0.35f + 0.65f * MathF.Max(0, MathF.Sin((time / Round - i * 0.16f) * MathF.Tau)));
    }
}
