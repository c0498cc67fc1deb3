namespace Vantora.Pages;

using System.Numerics;
using Hollix;

/// <summary>On a low screen the houses at a page's foot sink as far as the page's things need their place.</summary>
sealed class PageTown : Component
{
    public RectTransform? Houses;

    protected override void WhenResized()
    {
        if (Houses is not { } houses || Object.Parent is not { } view) return;
        var covered = Rect.Size.Y + houses.Size.Y - view.Rect.Size.Y;
        houses.AnchoredPosition = new Vector2(houses.AnchoredPosition.X, -Math.Clamp(covered, 0, houses.Size.Y));
    }
}
