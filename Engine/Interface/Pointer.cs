namespace Hollix;

using System.Numerics;

public enum TouchPhase { Began, Moved, Stationary, Ended }

/// <summary>A finger on the glass; the mouse isn't one.</summary>
public readonly record struct Touch(int Finger, Vector2 Position, Vector2 Movement, TouchPhase Phase);

/// <summary>
/// Takes what the window reports, or a test does, and hands it once a frame to the object under it. An object is asked from
/// the one hit upwards until one takes part. A press that moves further than a few pixels is a drag and no click, if anybody
/// takes drags there.
/// </summary>
public static class Pointer
{
    enum Kind { Move, Press, Release, Scroll, Leave, Cancel }
    readonly record struct Report(Kind Kind, int Finger, Vector2 Position, Vector2 Wheel, bool IsSecond = false);

    static readonly List<Report> reports = [];
    static readonly List<Finger> fingers = [new Finger(0)];
    static readonly List<Touch> touches = [];
    static Finger main = fingers[0];
    static long sceneSeen;

    /// <summary>Positions are pixels from the lower left. Finger 0 is the mouse.</summary>
    public static void Move(Vector2 position, int finger = 0)
    {
        // Of several moves in a frame only the last counts.
        if (reports.Count > 0 && reports[^1] is { Kind: Kind.Move } last && last.Finger == finger) reports.RemoveAt(reports.Count - 1);
        reports.Add(new Report(Kind.Move, finger, position, default));
    }

    /// <param name="isSecond">Of a double click: it is meant for what the first one hit, not for what has appeared there since.</param>
    public static void Press(Vector2 position, int finger = 0, bool isSecond = false) =>
        reports.Add(new Report(Kind.Press, finger, position, default, isSecond));
    public static void Release(Vector2 position, int finger = 0) => reports.Add(new Report(Kind.Release, finger, position, default));
    /// <summary>Notches of the wheel; up and right are positive.</summary>
    public static void Scroll(Vector2 position, Vector2 wheel) => reports.Add(new Report(Kind.Scroll, 0, position, wheel));
    /// <summary>The mouse left the window.</summary>
    public static void Leave() => reports.Add(new Report(Kind.Leave, 0, default, default));
    /// <summary>The system took the pointer away while it was down: nothing is clicked.</summary>
    public static void Cancel(int finger = 0) => reports.Add(new Report(Kind.Cancel, finger, default, default));

    // ---- the bare state, for code that follows the pointer itself: the mouse, or the first finger

    public static Vector2 Position => main.Position;
    public static bool IsDown => main.IsDown;
    public static bool PressedThisFrame => main.WasPressed;
    /// <summary>Where it went down last. Quick hands are elsewhere by the end of the frame.</summary>
    public static Vector2 PressPosition => main.PressPosition;
    public static bool ReleasedThisFrame => main.WasReleased;
    /// <summary>Notches of the wheel in this frame.</summary>
    public static Vector2 Wheel { get; private set; }
    public static IReadOnlyList<Touch> Touches => touches;
    public static SceneObject? Over => main.Under;

    /// <summary>What a pointer at this pixel would act on.</summary>
    public static SceneObject? At(Vector2 pixel) => HitTest.At(pixel);

    /// <summary>What lies there under all that floats over the game, also while the game takes no presses.</summary>
    public static SceneObject? Beneath(Vector2 pixel) => HitTest.At(pixel, receiver => receiver != Receivers.Overlay);

    /// <summary>What is shown there from now on is something else: the second half of a double click isn't meant for it.</summary>
    /// <param name="mayGoOn">Quick hands that press there again and again lose only that one; else all until they pause.</param>
    public static void Renewed(SceneObject shown, bool mayGoOn = false)
    {
        foreach (var finger in fingers) finger.Forget(shown, mayGoOn);
    }

    /// <summary>It moves up into the place of what was pressed: quick hands that press on there mean it as well.</summary>
    public static void HandPressTo(SceneObject pressed, SceneObject next)
    {
        foreach (var finger in fingers) finger.HandPressTo(pressed, next);
    }

    /// <summary>The drag under way goes on at another object, which hears its start.</summary>
    public static void HandDragTo(SceneObject other, int finger = 0) => fingers.Find(f => f.Number == finger)?.HandDragTo(other);

    internal static void Step()
    {
        Wheel = default;
        foreach (var finger in fingers) finger.StartFrame();
        if (reports.Count > 0)
        {
            var now = reports.ToArray();
            reports.Clear();
            foreach (var report in now) Handle(report);
        }
        foreach (var finger in fingers) finger.LetGoOfTheLost();
        ListTouches();
        // People walk by all the time; whoever holds the pointer still doesn't see a tenth of a second.
        if (sceneSeen == Engine.Changes || FrameTime.Frame % 6 != 0) return;
        sceneSeen = Engine.Changes;
        foreach (var finger in fingers) finger.LookAgain();
    }

    static void Handle(Report report)
    {
        var finger = Of(report.Finger);
        if (report.Kind is Kind.Press && !main.IsDown) main = finger;
        switch (report.Kind)
        {
            case Kind.Move:
                finger.Move(report.Position);
                break;
            case Kind.Press:
                finger.Press(report.Position, report.IsSecond);
                break;
            case Kind.Release:
                finger.Release(report.Position);
                break;
            case Kind.Scroll:
                Wheel += report.Wheel;
                finger.Scroll(report.Position, report.Wheel);
                break;
            case Kind.Leave:
                // Whoever drags may go outside and come back.
                if (!finger.IsDown) finger.Leave();
                break;
            default:
                finger.Cancel();
                if (!finger.IsMouse) finger.Leave();
                break;
        }
        if (finger.IsMouse && !main.IsDown) main = finger;
    }

    static Finger Of(int number)
    {
        if (fingers.Find(f => f.Number == number) is { } known) return known;
        var finger = new Finger(number);
        fingers.Add(finger);
        return finger;
    }

    static void ListTouches()
    {
        touches.Clear();
        if (fingers.Count == 1) return;
        foreach (var finger in fingers)
            if (!finger.IsMouse && (finger.IsDown || finger.WasReleased))
                touches.Add(new Touch(finger.Number, finger.Position, finger.Movement,
                    finger.WasReleased ? TouchPhase.Ended : finger.WasPressed ? TouchPhase.Began
                    : finger.Movement != default ? TouchPhase.Moved : TouchPhase.Stationary));
    }

    internal static void Reset()
    {
        reports.Clear();
        fingers.Clear();
        touches.Clear();
        main = Of(0);
        Wheel = default;
    }
}
