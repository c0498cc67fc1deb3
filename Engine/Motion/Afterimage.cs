namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>A picture of something that was just hidden, on its way out.</summary>
sealed class Afterimage : Graphic
{
    /// <summary>Gone in the very first frame, so that every press is answered at once.</summary>
    const float FirstStep = 0.1f;

    static readonly List<SceneObject> shown = [];

    SceneObject of = null!;
    /// <summary>What stays where it is while it fades, and what moves away.</summary>
    Imprint behind = null!, moving = null!;
    Vector2 middle, offset;
    float scaleTo, gone;
    /// <summary>The next picture of the screen, the first to show it.</summary>
    readonly long first = Renderer.Frame + 1;
    /// <summary>In that picture nothing behind it is drawn, if it hid all; only afterwards something may shine through.</summary>
    bool wasSeen, isFading;

    /// <summary>Of a pile of panels that all go at once, only the one on top is seen leaving.</summary>
    bool IsSeen => wasSeen || Renderer.Frame == first;

    /// <summary>All that are seen now.</summary>
    public static IReadOnlyList<SceneObject> Shown => shown;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        shown.Add(Object);
    }

    protected override void WhenDisabled()
    {
        shown.Remove(Object);
        base.WhenDisabled();
    }

    public bool FillsScreen => Pixels.Around(behind.Place, moving.Place).Contains(SKRectI.Create(Screen.Width, Screen.Height));

    public static SceneObject? Of(SceneObject hidden) => hidden.Parent?.Children.FirstOrDefault(c => c.Get<Afterimage>()?.of == hidden);

    public static void Leave(SceneObject hidden, SceneObject stage, Entrance by)
    {
        var image = new Afterimage
        {
            of = hidden,
            CatchesPointer = false,
            scaleTo = by.ScaleTo,
            behind = new Imprint(hidden, by.Object),
            moving = new Imprint(by.Object),
            middle = by.Rect.Middle(),
            offset = by.Offset * ScreenCanvas.Scale,
        };
        var place = new SceneObject("leaving", stage, rect: true);
        place.Add<LayoutElement>().Ignored = true;
        place.Rect.Stretch();
        place.Add(image);
        place.SiblingIndex = hidden.SiblingIndex + 1;
        Tween.Float(image, FirstStep, 1, by.LeaveSeconds, image.Show).Ease(Ease.InQuad).OnEnd(place.Destroy);
    }

    void Show(float part)
    {
        (gone, isFading) = (part, wasSeen || !HidesAll);
        Changed();
    }

    public override bool Hit(Vector2 local) => false;

    internal override SKRectI? PlaceOnScreen =>
        Pixels.Around(Pixels.Around(behind.Place, moving.Place), SKRectI.Ceiling(Way(1).MapRect(moving.Place), outwards: true));

    bool HidesAll => behind.HidesAll || moving.HidesAll;
    internal override bool IsOpaque => IsSeen && !isFading && HidesAll;

    /// <summary>To where it has got by then.</summary>
    SKMatrix Way(float part)
    {
        var scale = 1 + (scaleTo - 1) * part;
        return SKMatrix.CreateScale(scale, scale, middle.X, Screen.Height - middle.Y).PostConcat(SKMatrix.CreateTranslation(offset.X * part, -offset.Y * part));
    }

    protected internal override void Draw(Painter painter)
    {
        if (!IsSeen) return;
        wasSeen = true;
        var canvas = painter.Canvas;
        var depth = canvas.SaveCount;
        canvas.Save();
        canvas.ResetMatrix();
        using var faded = new SKPaint { Color = Faded(painter.Opacity * (isFading ? 1 - gone : 1)) };
        // Together they fade as one picture.
        if (!behind.Place.IsEmpty && !moving.Place.IsEmpty)
        {
            canvas.SaveLayer(faded);
            faded.Color = SKColors.White;
        }
        behind.Draw(canvas, faded);
        // The window answers at once, before its ground goes.
        if (!isFading && !moving.HidesAll) faded.Color = Faded(1 - gone);
        if (isFading || !moving.HidesAll) canvas.Concat(Way(gone));
        moving.Draw(canvas, faded);
        canvas.RestoreToCount(depth);
    }

    static SKColor Faded(float alpha) => SKColors.White.WithAlpha((byte)(255 * alpha));

    protected override void WhenDestroyed()
    {
        behind.Dispose();
        moving.Dispose();
    }
}
