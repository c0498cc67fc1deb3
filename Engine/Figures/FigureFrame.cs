namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// One picture of a small figure's movement. A shop full of people is drawn from a few of these, which everybody who looks the
/// same shares, instead of bone by bone.
/// </summary>
sealed class FigureFrame : Artwork
{
    /// <summary>Room around the drawing for arms and staffs that swing out.</summary>
    public const float Margin = 40;

    readonly FigureArt art;
    readonly FigureMotion motion;
    readonly float time;
    readonly string face;
    readonly Vector2 corner;

    internal override bool MayComeLater => false;

    public FigureFrame(FigureArt art, FigureMotion motion, float time, string face)
    {
        (this.art, this.motion, this.time, this.face) = (art, motion, time, face);
        corner = new Vector2(art.Bounds.Left - Margin, art.Bounds.Top - Margin);
        Size = new Vector2(art.Bounds.Width, art.Bounds.Height) + new Vector2(2 * Margin);
        Anchor = art.Feet - corner;
    }

    internal override void Paint(SKCanvas canvas)
    {
        var skeleton = new Skeleton(art);
        motion.Pose(skeleton, time);
        skeleton.Update();
        canvas.Translate(-corner.X, -corner.Y);
        skeleton.DrawShapes(canvas, face);
    }
}
