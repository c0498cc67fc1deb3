namespace Hollix;

using System.Numerics;

/// <summary>
/// Takes what the window reports, or a test does, and hands it once a frame to the object under it. An object is asked from
/// the one hit upwards until one takes part. A press that moves further than a few pixels is a drag and no click.
/// </summary>
public static class Pointer
{
    const float DragThreshold = 10;

    enum Kind { Move, Press, Release, Scroll }
    readonly record struct Report(Kind Kind, int Finger, Vector2 Position, Vector2 Wheel);

    sealed class Finger
    {
        public Vector2 Position, PressPosition;
        public bool IsDown, WasPressed, WasReleased, IsDragging;
        public SceneObject? Under, Pressed, Clickable, Dragging;
    }

    static readonly List<Report> reports = [];
    static readonly Dictionary<int, Finger> fingers = [];

    public static void Move(Vector2 position, int finger = 0) => Add(Kind.Move, finger, position, default);
    public static void Press(Vector2 position, int finger = 0) => Add(Kind.Press, finger, position, default);
    public static void Release(Vector2 position, int finger = 0) => Add(Kind.Release, finger, position, default);
    public static void Scroll(Vector2 position, Vector2 wheel) => Add(Kind.Scroll, 0, position, wheel);

    static void Add(Kind kind, int finger, Vector2 position, Vector2 wheel)
    {
        // Of several moves in a frame only the last counts.
        if (kind == Kind.Move && reports.Count > 0 && reports[^1] is { Kind: Kind.Move } last && last.Finger == finger) reports.RemoveAt(reports.Count - 1);
        reports.Add(new Report(kind, finger, position, wheel));
    }

    // ---- the bare state, for code that follows the pointer itself

    public static Vector2 Position => Of(0).Position;
    public static bool IsDown => Of(0).IsDown;
    public static bool PressedThisFrame => Of(0).WasPressed;
    public static bool ReleasedThisFrame => Of(0).WasReleased;
    /// <summary>Notches of the wheel in this frame.</summary>
    public static Vector2 Wheel { get; private set; }
    /// <summary>Fingers on the glass; the mouse isn't one.</summary>
    public static IReadOnlyList<(int Finger, Vector2 Position, Vector2 Movement)> Touches { get; private set; } = [];
    public static SceneObject? Over => Of(0).Under;

    static Finger Of(int finger)
    {
        if (!fingers.TryGetValue(finger, out var state)) fingers[finger] = state = new Finger();
        return state;
    }

    internal static bool HasReports => reports.Count > 0;

    internal static void Step()
    {
        Wheel = default;
        var before = fingers.Where(f => f.Key > 0 && f.Value.IsDown).ToDictionary(f => f.Key, f => f.Value.Position);
        foreach (var finger in fingers.Values) finger.WasPressed = finger.WasReleased = false;
        var now = reports.ToArray();
        reports.Clear();
        foreach (var report in now) Handle(report);
        Touches = [.. fingers.Where(f => f.Key > 0 && f.Value.IsDown)
            .Select(f => (f.Key, f.Value.Position, f.Value.Position - before.GetValueOrDefault(f.Key, f.Value.Position)))];
        LetGoOfTheLost();
    }

    static void Handle(Report report)
    {
        var finger = Of(report.Finger);
        var movement = report.Position - finger.Position;
        finger.Position = report.Position;
        if (report.Kind == Kind.Press) finger.PressPosition = report.Position;
        var e = new PointerEvent
        {
            Finger = report.Finger, Position = report.Position, PressPosition = finger.PressPosition, Movement = movement,
            Wheel = report.Wheel, IsDragging = finger.IsDragging,
        };
        Hover(finger, e);
        e.Target = finger.Under;
        switch (report.Kind)
        {
            case Kind.Press:
                Pressed(finger, e);
                break;
            case Kind.Release:
                Released(finger, e);
                break;
            case Kind.Scroll:
                Wheel += report.Wheel;
                Tell<IPointerScroll>(finger.Under, t => t.Scrolled(e));
                break;
            default:
                if (finger.IsDown) Moved(finger, e);
                break;
        }
    }

    static void Hover(Finger finger, PointerEvent e)
    {
        var under = HitTest.At(e.Position);
        if (under == finger.Under) return;
        var left = Takers<IPointerEnter>(finger.Under).ToArray();
        var entered = Takers<IPointerEnter>(under).ToArray();
        finger.Under = under;
        foreach (var taker in left.Except(entered)) Run(taker, t => t.PointerLeft(e));
        foreach (var taker in entered.Except(left)) Run(taker, t => t.PointerEntered(e));
    }

    static void Pressed(Finger finger, PointerEvent e)
    {
        finger.IsDown = finger.WasPressed = true;
        finger.IsDragging = false;
        finger.Clickable = OwnerOf<IPointerClick>(finger.Under);
        finger.Dragging = OwnerOf<IPointerDrag>(finger.Under);
        finger.Pressed = OwnerOf<IPointerPress>(finger.Under);
        Focus.Pressed(finger.Under);
        Tell<IPointerPress>(finger.Pressed, t => t.PointerPressed(e));
    }

    static void Moved(Finger finger, PointerEvent e)
    {
        if (!finger.IsDragging)
        {
            if ((e.Position - finger.PressPosition).Length() < DragThreshold) return;
            finger.IsDragging = e.IsDragging = true;
            e.Movement = e.Position - finger.PressPosition;
            Tell<IPointerDrag>(finger.Dragging, t => t.DragStarted(e));
        }
        Tell<IPointerDrag>(finger.Dragging, t => t.Dragged(e));
    }

    static void Released(Finger finger, PointerEvent e)
    {
        if (!finger.IsDown) return;
        var (pressed, clickable, dragging, wasDrag) = (finger.Pressed, finger.Clickable, finger.Dragging, finger.IsDragging);
        finger.IsDown = finger.IsDragging = false;
        finger.WasReleased = true;
        finger.Pressed = finger.Clickable = finger.Dragging = null;
        Tell<IPointerPress>(pressed, t => t.PointerReleased(e));
        // A drag that nobody takes is still a click, as long as it ends where it began.
        if ((!wasDrag || dragging == null) && clickable != null && OwnerOf<IPointerClick>(finger.Under) == clickable)
            Tell<IPointerClick>(clickable, t => t.PointerClicked(e));
        if (wasDrag) Tell<IPointerDrag>(dragging, t => t.DragEnded(e));
    }

    /// <summary>An object that was hidden or destroyed under a finger gets its release, so that nothing stays pressed.</summary>
    static void LetGoOfTheLost()
    {
        foreach (var (number, finger) in fingers)
        {
            if (finger.Pressed is not { Active: false } lost) continue;
            finger.Pressed = null;
            var e = new PointerEvent { Finger = number, Position = finger.Position, PressPosition = finger.PressPosition };
            if (lost.IsAlive) Tell<IPointerPress>(lost, t => t.PointerReleased(e));
        }
    }

    /// <summary>The drag that began goes on at another object.</summary>
    public static void HandDragTo(SceneObject other, int finger = 0) => Of(finger).Dragging = other;

    static SceneObject? OwnerOf<T>(SceneObject? from) where T : class
    {
        for (var at = from; at != null; at = at.Parent)
            if (at.Components.Any(c => c is T && c.Enabled && c.IsAlive)) return at;
        return null;
    }

    static IEnumerable<T> Takers<T>(SceneObject? from) where T : class
    {
        for (var at = from; at != null; at = at.Parent)
            foreach (var component in at.Components)
                if (component is T taker && component.Enabled && component.IsAlive) yield return taker;
    }

    static void Tell<T>(SceneObject? owner, Action<T> action) where T : class
    {
        if (OwnerOf<T>(owner) is not { } taking) return;
        foreach (var component in taking.Components.ToArray())
            if (component is T taker && component.Enabled && component.IsAlive) Run(taker, action);
    }

    static void Run<T>(T taker, Action<T> action) where T : class => Guard.Run(taker, "pointer", () => action(taker));

    internal static void Reset()
    {
        reports.Clear();
        fingers.Clear();
        Wheel = default;
        Touches = [];
    }
}
