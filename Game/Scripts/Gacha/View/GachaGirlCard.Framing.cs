/*
 * Scales and places the heroine's figure so that her head and upper body fill the card's window.
 * GirlLoaded runs once her prefab is there, and PlayReveal frames her again through StartFraming.
 */
namespace NSGacha.View;

using System.Collections;
using System.Numerics;

// Which part of the heroine fills her window.
public sealed partial class GachaGirlCard
{
    const float GirlVisibleFraction = 0.45f, GirlMinScale = 0.7f, GirlMaxScale = 1, GirlHeadDrop = 0.46f, GirlTopMargin = 6;
    const int GirlFramingPasses = 3;
    const string HeadBoneName = "head";

    Routine? framing;

    void GirlLoaded()
    {
        portrait.Enabled = false;
        // She takes the material that the background has now, so she joins the dissolve even if
        // she is loaded in the middle of it.
        var her = girl.Object.First<Figure>()!;
        (her.HidesArms, her.Material) = (true, background.Material);
        StartFraming();
    }

    /// <summary>The layout around her may still be moving.</summary>
    void StartFraming()
    {
        framing?.Stop();
        // Once at once, then in each of the next three frames; an inactive card gets just the
        // first.
        FrameGirlNow();
        if (Object.Active) framing = Run(Frame());
    }

    IEnumerator Frame()
    {
        for (var i = 0; i < GirlFramingPasses; i++)
        {
            yield return null;
            FrameGirlNow();
        }
    }

    void FrameGirlNow()
    {
        if (girl.Object.First<Figure>() is not { } figure) return;
        var bounds = figure.Bounds;
        Vector2 InHolder(Vector2 point) => new Vector2(figure.Transform.LocalPosition.X, figure.Transform.LocalPosition.Y) + point * figure.MeshScale + figure.MeshOffset;
        var (bottom, top) = (InHolder(new Vector2(bounds.X, bounds.Y)).Y, InHolder(new Vector2(bounds.X, bounds.Y + bounds.W)).Y);
        // A mesh without height can't be framed, and would divide by zero below.
        if (top <= bottom) return;
        var window = girlWindow.Rect.Size.Y;
        // 45 percent of her should fill the window. With a window of 300 and a height of 800 the
        // scale is 0.83; a height of 1200 asks for 0.56 and gets 0.7, so less of her is seen.
        var scale = Math.Clamp(window / ((top - bottom) * GirlVisibleFraction), GirlMinScale, GirlMaxScale);
        girl.Transform.LocalScale = new Vector3(scale, scale, 1);
        // Her head turns on its bone, which lies at the neck: its middle is half way up to the hair.
        ((RectTransform)girl.Transform).AnchoredPosition = figure.FindBone(HeadBoneName) is { } head && InHolder(head.Position) is var neck
            ? new Vector2(-neck.X * scale, window * (1 - GirlHeadDrop) - scale * (neck.Y + top) / 2) : new Vector2(0, window - GirlTopMargin - top * scale);
    }
}
