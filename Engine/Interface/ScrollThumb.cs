namespace Hollix;

using System.Numerics;

/// <summary>Shows in its track which part of a scroll view's content is seen, and moves it.</summary>
sealed class ScrollThumb : Component, IPointerDrag
{
    const float Least = 48;

    public ScrollView? View;
    Vector2 from;

    public void Show()
    {
        if (View is not { } view || Rect.Parent is not RectTransform track) return;
        var (isUpright, window, content) = (view.Vertical, view.Window.Size, view.Content.Size);
        var share = isUpright ? window.Y / Math.Max(1, content.Y) : window.X / Math.Max(1, content.X);
        var isNeeded = share < 0.999f;
        if (track.Object.ActiveSelf != isNeeded)
        {
            track.Object.SetActive(isNeeded);
            var room = isNeeded ? view.BarRoom : -view.BarRoom;
            if (isUpright) view.Window.OffsetMax -= new Vector2(room, 0);
            else view.Window.OffsetMin += new Vector2(0, room);
        }
        if (!isNeeded) return;
        var length = isUpright ? track.Size.Y : track.Size.X;
        var size = Math.Max(Math.Min(Least, length), length * share);
        var place = (length - size) * Math.Clamp(isUpright ? 1 - view.VerticalPosition : view.HorizontalPosition, 0, 1);
        Rect.AnchorMin = Rect.AnchorMax = Rect.Pivot = new Vector2(0, 1);
        Rect.SizeDelta = isUpright ? new Vector2(track.Size.X, size) : new Vector2(size, track.Size.Y);
        Rect.AnchoredPosition = isUpright ? new Vector2(0, -place) : new Vector2(place, 0);
    }

    void IPointerDrag.DragStarted(PointerEvent e)
    {
        View?.StopMovement();
        from = View?.Offset ?? default;
    }

    void IPointerDrag.Dragged(PointerEvent e)
    {
        if (View is not { } view || Rect.Parent is not RectTransform track) return;
        var movement = track.FromScreen(e.Position) - track.FromScreen(e.PressPosition);
        var share = new Vector2(movement.X, -movement.Y) / Vector2.Max(Vector2.One, track.Size - Rect.Size);
        view.Offset = from + (view.Vertical ? new Vector2(0, share.Y) : new Vector2(share.X, 0)) * view.Room;
    }

    void IPointerDrag.DragEnded(PointerEvent e) { }
}
