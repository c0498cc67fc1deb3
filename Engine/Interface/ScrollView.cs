namespace Hollix;

using System.Numerics;

/// <summary>
/// Shows a part of a larger content. Dragging, the wheel and code move it; after a drag it glides on. The content keeps its
/// place when it is filled anew.
/// </summary>
public sealed class ScrollView : Component, IPointerDrag, IPointerScroll
{
    const float WheelStep = 120, Slowing = 0.135f, Still = 20, Pull = 14, Following = 20, Stretch = 0.55f;

    [Authored] RectTransform? content, thumb;
    public bool Horizontal, Vertical = true;
    /// <summary>Can be drawn a little over its edges and springs back.</summary>
    public bool Elastic = true;
    /// <summary>Glides on after a drag.</summary>
    public bool Inertia = true;
    /// <summary>What the bar takes of the window's width, or height, while there is something to scroll.</summary>
    public float BarRoom;

    Vector2 wanted, shown, shownBefore, speed;
    Vector2? target;
    bool isDragging, isKnown;
    ScrollThumb? bar;

    /// <summary>Hangs in the window that it is seen through.</summary>
    public RectTransform Content
    {
        get => content ?? throw new InvalidOperationException($"The scroll view '{Object.Path}' has no content.");
        set
        {
            content = value;
            if (IsAwake) Attach();
        }
    }

    /// <summary>Lies in its track.</summary>
    public RectTransform? Thumb
    {
        get => thumb;
        set
        {
            thumb = value;
            if (IsAwake) Attach();
        }
    }

    /// <summary>The offset changed, by whatever.</summary>
    public event Action? Moved;
    public event Action? DragBegan, DragFinished;

    internal RectTransform Window => (RectTransform)Content.Parent!;
    /// <summary>How far it can be scrolled.</summary>
    public Vector2 Room => Vector2.Max(Vector2.Zero, Content.Size - Window.Size);
    public Vector2 Speed => speed;

    /// <summary>How far the content is scrolled from its upper left corner; right and down are positive.</summary>
    public Vector2 Offset
    {
        get
        {
            var corner = Content.LocalPosition;
            return new Vector2(Window.Min.X - corner.X - Content.Min.X, corner.Y + Content.Max.Y - Window.Max.Y);
        }
        set
        {
            StopMovement();
            wanted = value;
            Put(Inside(value));
        }
    }

    /// <summary>0 is the left end, 1 the right one.</summary>
    public float HorizontalPosition
    {
        get => Room.X > 0 ? Offset.X / Room.X : 0;
        set
        {
            // The end of a list that was filled just now.
            Layout.Run();
            Offset = new Vector2(Room.X * value, Offset.Y);
        }
    }

    /// <summary>1 is the top, 0 the bottom.</summary>
    public float VerticalPosition
    {
        get => Room.Y > 0 ? 1 - Offset.Y / Room.Y : 1;
        set
        {
            Layout.Run();
            Offset = new Vector2(Offset.X, Room.Y * (1 - value));
        }
    }

    public void StopMovement()
    {
        speed = Vector2.Zero;
        target = null;
    }

    /// <summary>Moves just so far that something inside can be seen.</summary>
    public void Show(RectTransform item, bool smoothly = false)
    {
        Layout.Run();
        var toWindow = item.LocalToRoot * (Matrix4x4.Invert(Window.LocalToRoot, out var inverse) ? inverse : Matrix4x4.Identity);
        var (low, high) = (Vector3.Transform(new(item.Min, 0), toWindow), Vector3.Transform(new(item.Max, 0), toWindow));
        var before = new Vector2(low.X - Window.Min.X, Window.Max.Y - high.Y);
        var after = new Vector2(high.X - Window.Max.X, Window.Min.Y - low.Y);
        var to = Inside(Offset + Vector2.Min(before, Vector2.Max(Vector2.Zero, after)));
        if (smoothly) GlideTo(to);
        else Offset = to;
    }

    void GlideTo(Vector2 to)
    {
        speed = Vector2.Zero;
        target = wanted = Inside(to);
    }

    Vector2 Inside(Vector2 offset) => Vector2.Clamp(offset, Vector2.Zero, Room);

    void Put(Vector2 offset)
    {
        var now = Offset;
        if (!Horizontal) offset.X = now.X;
        if (!Vertical) offset.Y = now.Y;
        Content.AnchoredPosition += new Vector2(now.X - offset.X, offset.Y - now.Y);
        Notice();
    }

    void Notice()
    {
        if (Offset == shown && isKnown) return;
        shown = Offset;
        isKnown = true;
        bar?.Show();
        if (Moved is { } moved) Guard.Run(this, "moved", moved);
    }

    protected override void WhenEnabled() => Attach();

    void Attach()
    {
        if (content != null) content.Object.GetOrAdd<Scrolled>().View = this;
        if (thumb == null) return;
        bar = thumb.Object.GetOrAdd<ScrollThumb>();
        bar.View = this;
    }

    protected override void WhenDisabled()
    {
        isDragging = false;
        StopMovement();
    }

    protected override void WhenResized() => ContentResized();

    void ContentResized()
    {
        if (content == null) return;
        if (!isDragging) Put(Inside(wanted));
        bar?.Show();
    }

    protected override void EachFrame()
    {
        if (content == null) return;
        var time = FrameTime.UnscaledDelta;
        // Another size of the window may round it.
        if (Vector2.Distance(Offset, shown) > 0.01f)
        {
            // Somebody moved the content itself.
            wanted = Offset;
            Notice();
        }
        if (time <= 0) return;
        if (isDragging) speed = Vector2.Lerp(speed, (shown - shownBefore) / time, Math.Min(1, Following * time));
        else if (target is { } to) Approach(to, time);
        else if (speed != Vector2.Zero || Inside(shown) != shown) Glide(time);
        shownBefore = shown;
    }

    void Approach(Vector2 to, float time)
    {
        var next = Vector2.Lerp(shown, to, 1 - MathF.Exp(-Pull * time));
        if ((to - next).Length() < 0.5f) (next, target) = (to, null);
        Put(next);
    }

    void Glide(float time)
    {
        var next = shown + speed * time;
        var edge = Inside(next);
        // A window that was made larger may become smaller again.
        if (speed != Vector2.Zero) wanted = edge;
        if (next != edge)
        {
            next = Elastic ? Vector2.Lerp(next, edge, 1 - MathF.Exp(-Pull * time)) : edge;
            if ((next - edge).Length() < 0.5f) next = edge;
            speed *= MathF.Exp(-Pull * time);
        }
        speed *= MathF.Pow(Slowing, time);
        if (speed.Length() < Still || next == shown) speed = Vector2.Zero;
        Put(next);
    }

    // ---- the player

    void IPointerDrag.DragMayStart(PointerEvent e) => StopMovement();

    void IPointerDrag.DragStarted(PointerEvent e)
    {
        var isSideways = MathF.Abs(e.Movement.X) > MathF.Abs(e.Movement.Y);
        if ((isSideways ? !Horizontal : !Vertical) && Outer(isSideways) is { } other)
        {
            Pointer.HandDragTo(other.Object, e.Finger);
            return;
        }
        isDragging = true;
        StopMovement();
        wanted = shownBefore = shown;
        if (DragBegan is { } began) Guard.Run(this, "drag", began);
    }

    void IPointerDrag.Dragged(PointerEvent e)
    {
        var movement = Window.FromScreen(e.Position) - Window.FromScreen(e.Position - e.Movement);
        wanted += new Vector2(Horizontal ? -movement.X : 0, Vertical ? movement.Y : 0);
        var edge = Inside(wanted);
        // The further it is drawn over the edge, the less it gives.
        Put(Elastic ? edge + Yield(wanted - edge) : edge);
    }

    Vector2 Yield(Vector2 over)
    {
        float Of(float beyond, float size) => size <= 0 ? 0 : Math.Sign(beyond) * (1 - 1 / (MathF.Abs(beyond) * Stretch / size + 1)) * size;
        return new Vector2(Of(over.X, Window.Size.X), Of(over.Y, Window.Size.Y));
    }

    void IPointerDrag.DragEnded(PointerEvent e)
    {
        isDragging = false;
        wanted = Inside(shown);
        if (!Inertia || speed.Length() < Still) speed = Vector2.Zero;
        if (DragFinished is { } finished) Guard.Run(this, "drag", finished);
    }

    void IPointerScroll.Scrolled(PointerEvent e)
    {
        var isSideways = MathF.Abs(e.Wheel.X) > MathF.Abs(e.Wheel.Y);
        if ((isSideways ? !Horizontal : !Vertical) && Outer(isSideways) is { } other)
        {
            ((IPointerScroll)other).Scrolled(e);
            return;
        }
        // A strip without a list around it follows the ordinary wheel too.
        var by = Vertical ? new Vector2(e.Wheel.X, -e.Wheel.Y) : new Vector2(isSideways ? e.Wheel.X : -e.Wheel.Y, 0);
        GlideTo((target ?? shown) + by * WheelStep);
    }

    /// <summary>The next view around this one that moves in that direction.</summary>
    ScrollView? Outer(bool sideways)
    {
        for (var at = Object.Parent; at != null; at = at.Parent)
            if (at.Get<ScrollView>() is { IsAwake: true } view && (sideways ? view.Horizontal : view.Vertical)) return view;
        return null;
    }

    /// <summary>Tells the view when its content gets another size.</summary>
    sealed class Scrolled : Component
    {
        public ScrollView? View;
        protected override void WhenResized() => View?.ContentResized();
    }
}
