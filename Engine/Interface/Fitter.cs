namespace Hollix;

using System.Numerics;

/// <summary>Gives its own object a size. Inside a container it is the container that decides.</summary>
public abstract class Fitter : Component
{
    internal abstract void Fit();

    private protected void Set<T>(ref T field, T value)
    {
        field = value;
        if (Object?.Transform is RectTransform rect) Layout.Changed(rect);
    }

    protected override void WhenEnabled()
    {
        Rect.Fitter = this;
        Layout.Changed(Rect);
    }

    protected override void WhenDisabled() => Rect.Fitter = null;
}

/// <summary>As large as the content wants: text, or what a container holds.</summary>
public sealed class ContentFitter : Fitter
{
    [Authored] bool horizontal = true, vertical = true;
    [Authored] float maxWidth = float.PositiveInfinity;

    public bool Horizontal { get => horizontal; set => Set(ref horizontal, value); }
    public bool Vertical { get => vertical; set => Set(ref vertical, value); }
    /// <summary>Text is wrapped at this width.</summary>
    public float MaxWidth { get => maxWidth; set => Set(ref maxWidth, value); }

    internal override void Fit()
    {
        var width = horizontal ? Layout.Width(Rect).Wanted : Rect.Size.X;
        Rect.ResizeByLayout(new Vector2(width, vertical ? Layout.Height(Rect, width).Wanted : Rect.Size.Y));
    }
}

/// <summary>Keeps a shape: as large as fits into the parent, or as small as covers it.</summary>
public sealed class AspectFitter : Fitter
{
    [Authored] float aspect = 16f / 9;
    [Authored] bool cover;

    /// <summary>Width by height.</summary>
    public float Aspect { get => aspect; set => Set(ref aspect, value); }
    public bool Cover { get => cover; set => Set(ref cover, value); }

    internal override void Fit()
    {
        if (Rect.Parent is not RectTransform { Size: { X: > 0, Y: > 0 } room } || aspect <= 0) return;
        var isWide = room.X / room.Y > aspect;
        Rect.ResizeByLayout(isWide != cover ? new Vector2(room.Y * aspect, room.Y) : new Vector2(room.X, room.X / aspect));
    }
}
