namespace Hollix;

using System.Numerics;

/// <summary>The mouse or one finger: what it is over, what it holds down, what it drags.</summary>
sealed class Finger(int number)
{
    /// <summary>Pixels of an ordinary screen that a held pointer may move and still click.</summary>
    const float DragThreshold = 10;

    readonly List<IPointerEnter> entered = [];
    readonly List<IPointerPress> pressed = [];
    SceneObject? clickable, dragged, lastPressed;
    /// <summary>What was pressed last shows something new since: the second half of a double click isn't meant for that.</summary>
    bool isRenewed, goesOn;
    /// <summary>Something under the pointer was hidden or switched off, and nobody moved it since.</summary>
    bool mayComeBack;

    public int Number => number;
    public bool IsMouse => number == 0;
    public Vector2 Position { get; private set; }
    public Vector2 PressPosition { get; private set; }
    /// <summary>In this frame.</summary>
    public Vector2 Movement { get; private set; }
    public bool IsDown { get; private set; }
    public bool IsDragging { get; private set; }
    public bool WasPressed { get; private set; }
    public bool WasReleased { get; private set; }
    public SceneObject? Under { get; private set; }
    public bool IsOnScreen { get; private set; }

    public void StartFrame()
    {
        WasPressed = WasReleased = false;
        Movement = default;
    }

    public void Move(Vector2 to)
    {
        var e = Go(to);
        if (IsDown) Drag(e);
    }

    public void Press(Vector2 at, bool isSecond)
    {
        if (IsDown) Cancel();
        PressPosition = at;
        var e = Go(at);
        e.Movement = default;
        IsDown = WasPressed = true;
        clickable = OwnerOf<IPointerClick>(Under);
        dragged = OwnerOf<IPointerDrag>(Under);
        TellOwner<IPointerDrag>(dragged, t => t.DragMayStart(e));
        if (isSecond && (isRenewed || clickable != lastPressed))
        {
            // What isn't clicked but pressed again and again, like a stage, gets the next one.
            if (clickable == null) (lastPressed, isRenewed) = (null, false);
            if (goesOn) isRenewed = false;
            clickable = null;
            return;
        }
        Focus.Pressed(Under);
        (lastPressed, isRenewed, goesOn) = (clickable, false, false);
        if (OwnerOf<IPointerPress>(Under) is not { } owner) return;
        pressed.AddRange(TakersOn<IPointerPress>(owner));
        foreach (var taker in pressed.ToArray()) Tell(taker, t => t.PointerPressed(e));
    }

    public void Release(Vector2 at)
    {
        var e = Go(at);
        if (IsDown) LetGo(e, mayClick: true);
        if (!IsMouse) Leave();
    }

    /// <summary>Whatever is held is let go without a click: the system took the pointer away.</summary>
    public void Cancel()
    {
        if (IsDown) LetGo(EventAt(Position), mayClick: false);
    }

    public void Scroll(Vector2 at, Vector2 wheel)
    {
        var e = Go(at);
        e.Wheel = wheel;
        TellOwner<IPointerScroll>(OwnerOf<IPointerScroll>(Under), t => t.Scrolled(e));
    }

    /// <summary>The pointer is no longer on the screen.</summary>
    public void Leave()
    {
        IsOnScreen = false;
        Enter(null, EventAt(Position));
    }

    /// <summary>The scene changed under a pointer that stands still.</summary>
    public void LookAgain()
    {
        if (IsOnScreen) Enter(HitTest.At(Position), EventAt(Position));
    }

    /// <summary>What was hidden, switched off or destroyed under the pointer hears that it is let go.</summary>
    public void LetGoOfTheLost()
    {
        for (var i = pressed.Count - 1; i >= 0; i--)
            if (IsLost(pressed[i]))
            {
                var taker = pressed[i];
                pressed.RemoveAt(i);
                Tell(taker, t => t.PointerReleased(EventAt(Position)));
            }
        for (var i = entered.Count - 1; i >= 0; i--)
            if (IsLost(entered[i]))
            {
                var taker = entered[i];
                entered.RemoveAt(i);
                mayComeBack = true;
                Tell(taker, t => t.PointerLeft(EventAt(Position)));
            }
    }

    public void Forget(SceneObject renewed, bool mayGoOn)
    {
        for (var at = lastPressed; at != null; at = at.Parent)
            if (at == renewed) (isRenewed, goesOn) = (true, mayGoOn);
    }

    public void HandPressTo(SceneObject pressed, SceneObject next)
    {
        if (lastPressed == pressed) lastPressed = next;
    }

    public void HandDragTo(SceneObject other)
    {
        dragged = OwnerOf<IPointerDrag>(other);
        if (IsDragging) TellOwner<IPointerDrag>(dragged, t => t.DragStarted(EventAt(Position)));
    }

    PointerEvent Go(Vector2 to)
    {
        var movement = IsOnScreen ? to - Position : default;
        Movement += movement;
        Position = to;
        IsOnScreen = true;
        var e = EventAt(to);
        e.Movement = movement;
        Enter(HitTest.At(to), e);
        return e;
    }

    PointerEvent EventAt(Vector2 at) => new()
    {
        Finger = number,
        Position = at,
        PressPosition = PressPosition,
    };

    void Enter(SceneObject? under, PointerEvent e)
    {
        if (under == Under && !mayComeBack) return;
        (Under, mayComeBack) = (under, false);
        var now = new List<IPointerEnter>();
        for (var at = under; at != null; at = at.Parent) now.AddRange(TakersOn<IPointerEnter>(at));
        var (left, added) = (entered.Except(now).ToArray(), now.Except(entered).Reverse().ToArray());
        entered.Clear();
        entered.AddRange(now);
        foreach (var taker in left) Tell(taker, t => t.PointerLeft(e));
        foreach (var taker in added) Tell(taker, t => t.PointerEntered(e));
    }

    void Drag(PointerEvent e)
    {
        if (dragged == null) return;
        if (!IsDragging)
        {
            if ((e.Position - PressPosition).Length() < DragThreshold * Screen.Density) return;
            IsDragging = true;
            e.Movement = e.Position - PressPosition;
            clickable = null;
            // A button in a list pops up again when the list begins to move.
            if (pressed.Count > 0 && ((Component)pressed[0]).Object != dragged) LetGoOfPressed(e);
            TellOwner<IPointerDrag>(dragged, t => t.DragStarted(e));
        }
        TellOwner<IPointerDrag>(dragged, t => t.Dragged(e));
    }

    void LetGo(PointerEvent e, bool mayClick)
    {
        var (wanted, owner, wasDrag) = (clickable, dragged, IsDragging);
        IsDown = IsDragging = false;
        WasReleased = true;
        clickable = dragged = null;
        LetGoOfPressed(e);
        if (mayClick && wanted != null && OwnerOf<IPointerClick>(Under) == wanted)
            TellOwner<IPointerClick>(wanted, t => t.PointerClicked(e));
        if (wasDrag) TellOwner<IPointerDrag>(owner, t => t.DragEnded(e));
    }

    void LetGoOfPressed(PointerEvent e)
    {
        var told = pressed.ToArray();
        pressed.Clear();
        foreach (var taker in told) Tell(taker, t => t.PointerReleased(e));
    }

    // ---- who takes part

    static bool IsLost(object taker) => taker is not Component { IsAwake: true };

    /// <summary>What nothing on the map takes, the ground does: whoever drags a tree moves the camera.</summary>
    static SceneObject? OwnerOf<T>(SceneObject? from) where T : class
    {
        for (var at = from; at != null; at = at.Parent)
            foreach (var component in at.Components)
                if (Takes<T>(component)) return at;
        return from is { Transform.Canvas: null } && HitTest.Ground is { } ground && ground != from ? OwnerOf<T>(ground) : null;
    }

    static IEnumerable<T> TakersOn<T>(SceneObject owner) where T : class =>
        owner.Components.Where(Takes<T>).Cast<T>().ToArray();

    static bool Takes<T>(Component component) where T : class =>
        component is T && component.IsAwake && (typeof(T) != typeof(IPointerClick) || component is IPointerClick { TakesClicks: true });

    static void TellOwner<T>(SceneObject? owner, Action<T> action) where T : class
    {
        if (owner is not { Active: true }) return;
        foreach (var taker in TakersOn<T>(owner)) Tell(taker, action);
    }

    static void Tell<T>(T taker, Action<T> action) where T : class
    {
        if (taker is Component { IsAlive: true }) Guard.Run(taker, "pointer", () => action(taker));
    }
}
