namespace NSCamera;

using System.Collections;
using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;
using NSCopperKettle.View;
using NSExpansion;
using NSExpansion.Model;
using NSMap;

/// <summary>
/// Moves the eye over the map: dragging, keys, wheel and two fingers. It never leaves the shop and the street around it.
/// Hangs on the camera, which answers for whatever lies behind all things.
/// </summary>
public sealed class CameraDrag : MonoSingleton<CameraDrag>, IPointerDrag
{
    /// <summary>Of the zoom value, for one notch of the wheel.</summary>
    const float WheelNotch = 0.1f;
    const float WheelFollowing = 16, KeyFollowing = 12, KeySpeed = 2;

    [Authored] float extension = 4, scrollSpeed = 5, zoomSpeed = 0.001f, maxZoomIn = 3.5f, maxZoomOut = 10, focusToScreenTime = 0.5f;

    readonly MapScroll scroll = new();
    Vector3 offset;
    (Vector2 Min, Vector2 Max) floor;
    Vector2 keySpeed, wheelAt;
    float wheelLeft, covered;

    Camera Eye => CameraController.Instance.MainCamera;

    protected override void WhenCreated()
    {
        scroll.Moved += OnTap;
        ExpansionController.Instance.Attach(this);
    }

    protected override void WhenStarted()
    {
        SetupScrollSize();
        var first = new FirstView(floor.Min, floor.Max);
        SetOrthographicSize(first.Size);
        FocusToScreenInstant(new Vector3(first.PlaceAt(Eye), 0));
    }

    /// <summary>The world origin and all that is built, with a margin.</summary>
    void SetupScrollSize()
    {
        var (min, max) = (Vector2.Zero, Vector2.Zero);
        foreach (var grid in BuiltGrids())
        {
            var (right, top) = (grid.X + grid.Width, grid.Y + grid.Height);
            min = Vector2.Min(min, new Vector2(World(grid.X, top).X, World(grid.X, grid.Y).Y));
            max = Vector2.Max(max, new Vector2(World(right, grid.Y).X, World(right, top).Y));
        }
        floor = (min, max);
        scroll.Size = max - min + new Vector2(2 * extension);
        var middle = (min + max) / 2;
        var seen = Transform.Position;
        offset = new Vector3(middle, seen.Z);
        // What is seen stays where it is; only the room around it grows.
        scroll.MoveTo(new Vector2(offset.X - seen.X - Aside / 2, offset.Y - seen.Y));
    }

    /// <summary>
    /// What a panel covers at the left edge, in interface units. The middle is then that of the rest, and the map can be moved
    /// out from below the panel.
    /// </summary>
    public float Covered
    {
        set
        {
            if (covered == value) return;
            // A glide that is under way reckons with the old middle.
            StopRoutines();
            var before = Aside;
            covered = value;
            ShowVisible();
            scroll.MoveTo(scroll.Offset - new Vector2((Aside - before) / 2, 0));
        }
    }

    float Aside => covered * ScreenCanvas.Scale * Eye.PixelRatio;

    /// <summary>Where the map is free of bars and panel, in pixels from the lower left.</summary>
    public Vector2 ClearLower => Vector2.Max(Bars.Lower, new Vector2(covered * ScreenCanvas.Scale, 0));

    /// <summary>With the construction site.</summary>
    static IEnumerable<TileGrid> BuiltGrids()
    {
        var holder = ExpansionController.Instance.ExpansionHolder;
        var last = holder.ExpansionCount + (holder.Upgrading || holder.UpgradeReady ? 1 : 0);
        return ExpansionRepository.Instance.GetAll().Take(last + 1).Select(row => row.TileGrid);
    }

    static Vector3 World(int x, int y) => MapController.Instance.GetWorldPosition(new Vector3(x, y, 0));

    [ObserverMethod] void OnClaimExpansion() => SetupScrollSize();
    [ObserverMethod] void OnStartExpansionTimer(Expansion next) => SetupScrollSize();

    /// <summary>The map was moved: the eye follows.</summary>
    public void OnTap() => Transform.LocalPosition = offset - new Vector3(scroll.Offset.X + Aside / 2, scroll.Offset.Y, 0);

    // ---- dragging; furniture that isn't being moved hands its drags on

    void IPointerDrag.DragMayStart(PointerEvent e) => scroll.Stop();
    void IPointerDrag.DragStarted(PointerEvent e) => OnBeginDrag(e);
    void IPointerDrag.Dragged(PointerEvent e) => OnDrag(e);
    void IPointerDrag.DragEnded(PointerEvent e) => OnEndDrag(e);

    public void OnBeginDrag(PointerEvent e)
    {
        // Whoever takes hold of the map wants to go somewhere else.
        StopRoutines();
        scroll.BeginDrag();
    }

    public void OnDrag(PointerEvent e) => scroll.Drag(e.Movement * Eye.PixelRatio);
    public void OnEndDrag(PointerEvent e) => scroll.EndDrag();

    // ---- looking at a place

    Vector2 OffsetFor(Vector3 position) => new(offset.X - position.X, offset.Y - position.Y);

    public void FocusToScreenInstant(Vector3 position)
    {
        ShowVisible();
        scroll.MoveTo(scroll.Clamp(OffsetFor(position)));
        OnTap();
    }

    public void FocusToScreen(Vector3 position) => Run(MoveTo(OffsetFor(position)));
    public void Glide(Vector2 way) => Run(MoveTo(scroll.Offset - way));

    IEnumerator MoveTo(Vector2 target)
    {
        var start = scroll.Offset;
        var time = 0f;
        do
        {
            time += FrameTime.Delta / focusToScreenTime;
            var part = Math.Clamp(time, 0, 1);
            // Starts and stops gently.
            scroll.MoveTo(scroll.Clamp(Vector2.Lerp(start, target, part * part * (3 - 2 * part))));
            yield return null;
        }
        while (time < 1);
    }

    // ---- zoom

    public void SetOrthographicSize(float size)
    {
        Eye.Size = Math.Clamp(size, maxZoomIn, maxZoomOut);
        ShowVisible();
        CameraController.Instance.OrthographicSizeChanged();
    }

    void ShowVisible() => scroll.Visible = new Vector2(Eye.Aspect, 1) * (2 * Eye.Size) - new Vector2(Aside, 0);

    void Zoom(float value) => SetOrthographicSize(Eye.Size - scrollSpeed * value);

    /// <summary>What is under the pointer stays there.</summary>
    void ZoomAt(Vector2 pixel, float value)
    {
        var (before, aside) = (Eye.ScreenToWorld(pixel), Aside);
        Zoom(value);
        var moved = Eye.ScreenToWorld(pixel) - before;
        scroll.MoveTo(scroll.Clamp(scroll.Offset + new Vector2(moved.X - (Aside - aside) / 2, moved.Y)));
    }

    /// <summary>The pointer is over the interface, which may use the wheel itself.</summary>
    static bool IsPointerOverSceneUI => Pointer.Over is not { Transform.Canvas: null };

    void ZoomWithMouse()
    {
        if (Pointer.Wheel.Y != 0 && Receivers.IsOpen(Receivers.MapObjects) && !IsPointerOverSceneUI) (wheelLeft, wheelAt) = (wheelLeft + Pointer.Wheel.Y * WheelNotch, Pointer.Position);
        if (wheelLeft == 0) return;
        // A notch is a step; the eye glides.
        var part = MathF.Abs(wheelLeft) < 0.001f ? wheelLeft : wheelLeft * (1 - MathF.Exp(-WheelFollowing * FrameTime.UnscaledDelta));
        wheelLeft -= part;
        ZoomAt(wheelAt, part);
        if ((part > 0 && Eye.Size <= maxZoomIn) || (part < 0 && Eye.Size >= maxZoomOut)) wheelLeft = 0;
    }

    void ZoomWithTouch()
    {
        scroll.Enabled = Pointer.Touches.Count != 2;
        if (scroll.Enabled) return;
        var (a, b) = (Pointer.Touches[0], Pointer.Touches[1]);
        if (a.Phase == TouchPhase.Stationary || b.Phase == TouchPhase.Stationary) return;
        var now = Vector2.Distance(a.Position, b.Position);
        var before = Vector2.Distance(a.Position - a.Movement, b.Position - b.Movement);
        ZoomAt((a.Position + b.Position) / 2, (now - before) * zoomSpeed);
    }

    // ---- keys

    void MoveWithKeys()
    {
        var way = KeyDirection();
        if (way == Vector2.Zero && keySpeed == Vector2.Zero) return;
        var time = FrameTime.UnscaledDelta;
        keySpeed = Vector2.Lerp(keySpeed, way * (KeySpeed * Eye.Size), 1 - MathF.Exp(-KeyFollowing * time));
        if (way == Vector2.Zero && keySpeed.Length() < 0.05f) keySpeed = Vector2.Zero;
        scroll.MoveTo(scroll.Clamp(scroll.Offset - keySpeed * time));
    }

    static Vector2 KeyDirection()
    {
        if (Focus.Current is InputField || Keys.TopWindow != null || !Receivers.IsOpen(Receivers.MapObjects)) return Vector2.Zero;
        // Arrows walk through buttons once one of them has the focus.
        bool Held(Key arrow, Key letter) => Keys.IsDown(letter) || (Focus.Current == null && Keys.IsDown(arrow));
        var way = new Vector2(
            (Held(Key.Right, Key.D) ? 1 : 0) - (Held(Key.Left, Key.A) ? 1 : 0), (Held(Key.Up, Key.W) ? 1 : 0) - (Held(Key.Down, Key.S) ? 1 : 0));
        return way == Vector2.Zero ? way : Vector2.Normalize(way);
    }

    protected override void AfterFrame()
    {
        ShowVisible();
        ZoomWithMouse();
        ZoomWithTouch();
        MoveWithKeys();
        scroll.Step(FrameTime.UnscaledDelta);
    }
}
