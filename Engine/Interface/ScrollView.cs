namespace Hollix;

using System.Numerics;

/// <summary>
/// Shows a part of a larger content. Dragging, the wheel and code move it; it glides on after a drag and never leaves its
/// content.
/// </summary>
public sealed class ScrollView : Component, IPointerDrag, IPointerScroll
{
    const float WheelStep = 100, Slowing = 0.135f, Still = 5;

    [Authored] public RectTransform Content = null!;
    [Authored] public RectTransform? Thumb;
    public bool Horizontal, Vertical = true;

    Vector2 speed, seen;
    bool isDragging;

    /// <summary>The content moved, by whatever.</summary>
    public event Action? Moved;
    public event Action? DragBegan, DragFinished;

    Vector2 Room => Vector2.Max(Vector2.Zero, Content.Size - Rect.Size);

    /// <summary>How far the content is scrolled from its upper left corner.</summary>
    public Vector2 Offset
    {
        get => new(-(Content.AnchoredPosition.X - Content.Size.X * Content.Pivot.X), Content.AnchoredPosition.Y + Content.Size.Y * (1 - Content.Pivot.Y));
        set
        {
            var wanted = Vector2.Clamp(value, Vector2.Zero, Room);
            Content.AnchorMin = Content.AnchorMax = new Vector2(0, 1);
            var place = new Vector2(-wanted.X + Content.Size.X * Content.Pivot.X, wanted.Y - Content.Size.Y * (1 - Content.Pivot.Y));
            if (place == Content.AnchoredPosition) return;
            Content.AnchoredPosition = place;
            ShowThumb();
            Moved?.Invoke();
        }
    }

    /// <summary>0 is the left end, 1 the right one.</summary>
    public float HorizontalPosition
    {
        get => Room.X > 0 ? Offset.X / Room.X : 0;
        set => Offset = new Vector2(Room.X * value, Offset.Y);
    }

    /// <summary>1 is the top, 0 the bottom.</summary>
    public float VerticalPosition
    {
        get => Room.Y > 0 ? 1 - Offset.Y / Room.Y : 1;
        set => Offset = new Vector2(Offset.X, Room.Y * (1 - value));
    }

    public void StopMovement() => speed = Vector2.Zero;

    protected override void WhenEnabled() => Offset = Offset;

    protected override void AfterFrame()
    {
        if (Content.Size != seen)
        {
            seen = Content.Size;
            Offset = Offset;
            ShowThumb();
        }
        if (isDragging || speed == Vector2.Zero) return;
        var before = Offset;
        Offset += speed * FrameTime.UnscaledDelta;
        speed *= MathF.Pow(Slowing, FrameTime.UnscaledDelta);
        if (speed.Length() < Still || Offset == before) speed = Vector2.Zero;
    }

    void ShowThumb()
    {
        if (Thumb?.Parent is not RectTransform track) return;
        var share = Content.Size.Y > 0 ? Math.Min(1, Rect.Size.Y / Content.Size.Y) : 1;
        track.Object.SetActive(share < 1);
        var height = Math.Max(40, track.Size.Y * share);
        Thumb.AnchorMin = Thumb.AnchorMax = Thumb.Pivot = new Vector2(0.5f, 1);
        Thumb.SizeDelta = new Vector2(track.Size.X, height);
        Thumb.AnchoredPosition = new Vector2(0, -(track.Size.Y - height) * (1 - VerticalPosition));
    }

    Vector2 Allowed(Vector2 movement) => new(Horizontal ? -movement.X : 0, Vertical ? movement.Y : 0);

    void IPointerDrag.DragStarted(PointerEvent e)
    {
        isDragging = true;
        speed = Vector2.Zero;
        DragBegan?.Invoke();
    }

    void IPointerDrag.Dragged(PointerEvent e)
    {
        var movement = Allowed(e.Movement) / ScreenCanvas.Scale;
        Offset += movement;
        speed = Vector2.Lerp(speed, movement / Math.Max(0.001f, FrameTime.UnscaledDelta), 0.5f);
    }

    void IPointerDrag.DragEnded(PointerEvent e)
    {
        isDragging = false;
        DragFinished?.Invoke();
    }

    void IPointerScroll.Scrolled(PointerEvent e)
    {
        speed = Vector2.Zero;
        Offset += Horizontal && !Vertical ? new Vector2(-e.Wheel.Y * WheelStep, 0) : new Vector2(0, -e.Wheel.Y * WheelStep);
    }
}
