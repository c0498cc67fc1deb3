namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>Somebody's head, as a picture for lists and buttons. The same part of every portrait.</summary>
sealed class FigureIcon : Artwork
{
    static readonly SKRect head = SKRect.Create(170, 24, 330, 330);

    readonly Person person;

    public FigureIcon(Person person) => (this.person, Size, Anchor) = (person, new Vector2(head.Width, head.Height), new Vector2(head.Width / 2));

    internal override void Paint(SKCanvas canvas)
    {
        var skeleton = new Skeleton(FigureArt.Of(person, FigureKind.Portrait)) { HidesArms = true };
        skeleton.Update();
        canvas.ClipRect(SKRect.Create(head.Width, head.Height));
        canvas.Translate(-head.Left, -head.Top);
        skeleton.Draw(canvas, canvas.TotalMatrix.ScaleX, FigureMotion.Idle.Name);
    }
}
