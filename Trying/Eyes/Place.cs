namespace CopperKettle.Trying;

using System.Numerics;
using Hollix;
using SkiaSharp;

/// <summary>Where something is seen, in pixels from the upper left.</summary>
static class Place
{
    public static SKRectI OfScreen => SKRectI.Create(Screen.Width, Screen.Height);

    public static SKRectI Of(RectTransform rect) => Of(rect, SKRect.Create(rect.Size.X, rect.Size.Y));

    /// <param name="part">Counted from the rectangle's upper left corner, as things are drawn.</param>
    public static SKRectI Of(RectTransform rect, SKRect part)
    {
        var (one, other) = (At(part.Left, part.Top), At(part.Right, part.Bottom));
        var (low, high) = (Vector2.Min(one, other), Vector2.Max(one, other));
        return new SKRectI((int)low.X, (int)low.Y, (int)high.X, (int)high.Y);

        Vector2 At(float x, float y)
        {
            var pixel = rect.ToScreen(new Vector2(rect.Min.X + x, rect.Max.Y - y));
            return new Vector2(pixel.X, Screen.Height - pixel.Y);
        }
    }

    /// <summary>Of a list only a part is seen.</summary>
    public static SKRectI SeenThrough(SceneObject thing)
    {
        var part = OfScreen;
        for (var list = thing.Parent?.InParents<ScrollView>(); list != null; list = list.Object.Parent?.InParents<ScrollView>())
            part.Intersect(Of((RectTransform)list.Content.Parent!));
        return part;
    }

    /// <summary>Whoever wants to see all of it scrolls or drags it there.</summary>
    public static bool CanBeBrought(SceneObject thing, SKRectI area)
    {
        for (var drag = thing.Parent?.InParents<IPointerDrag>(); drag is Component above; drag = above.Object.Parent?.InParents<IPointerDrag>())
            if (!(drag is ScrollView view ? Of((RectTransform)view.Content.Parent!) : OfScreen).Contains(area)) return true;
        return false;
    }
}
