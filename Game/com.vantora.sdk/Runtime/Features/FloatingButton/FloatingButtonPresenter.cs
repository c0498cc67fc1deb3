/*
 * Connects the account button's input, state machine and drawing. Clicks, drags, shakes and page
 * events go into StateMachine.ProcessInput; its StateChanged event comes back to OnStateChanged,
 * which shows, hides or moves the button. Slides and fades are only begun there and advance in
 * Tick, which the owner must call once a frame. The docked place is kept as an edge and a
 * proportional offset, and is turned into pixels from the surroundings last measured.
 */
namespace Vantora.FloatingButton;

using System.Numerics;
using Hollix;

/// <summary>
/// Shows what the account button's state machine decides: docks, slides and fades the button, and keeps it docked when the
/// screen changes.
/// </summary>
public sealed class FloatingButtonPresenter : IDisposable
{
    readonly FloatingButtonLayoutConfig _layoutConfig = FloatingButtonLayoutConfig.Default;
    readonly FloatingButtonUiBuilder _uiBuilder;
    readonly FloatingButtonInputHandler _inputHandler;
    readonly FloatingButtonShakeFeed _shakeFeed = new();
    FloatingButtonPositionAnimator _posAnimator;
    FloatingButtonAlphaAnimator _alphaAnimator;
    /// <summary>
    /// Edge and offset survive a change of screen size, which a position in pixels would not. Only
    /// a drop after a drag changes them.
    /// </summary>
    ScreenEdge _currentEdge = ScreenEdge.Right;
    float _currentProportionalOffset = 0.5f;
    /// <summary>What the button was last docked for. It follows a change one frame after the last one was seen.</summary>
    (Vector2 Screen, SafeAreaInsets Insets) _surroundings;
    /// <summary>
    /// Set when a change of the surroundings was seen, and cleared once the button has followed it
    /// or has been shown afresh.
    /// </summary>
    bool _hasPendingRecalculation;

    public FloatingButtonPresenter(Component owner)
    {
        ArgumentNullException.ThrowIfNull(owner);
        _posAnimator = new FloatingButtonPositionAnimator(_layoutConfig.TransitionDuration);
        _alphaAnimator = new FloatingButtonAlphaAnimator(_layoutConfig.TransitionDuration);
        _uiBuilder = new FloatingButtonUiBuilder(owner.Object, _layoutConfig.ButtonWidth, _layoutConfig.ButtonHeight);
        _inputHandler = new FloatingButtonInputHandler(_uiBuilder.Button, _uiBuilder.EventTrigger, _uiBuilder.ButtonRectTransform);
        // Needs the animators, the input handler and the UI, so it comes after them. It sets the
        // starting look directly, before state changes are listened to.
        Hide();

        StateMachine.StateChanged += OnStateChanged;
        StateMachine.OpenWebViewRequested += () => RequestOpenWebView?.Invoke();
        _inputHandler.Clicked += () => StateMachine.ProcessInput(FloatingButtonInput.Click);
        _inputHandler.ClickedOutside += () => StateMachine.ProcessInput(FloatingButtonInput.ClickOutside);
        _inputHandler.DragStarted += () => StateMachine.ProcessInput(FloatingButtonInput.DragStart);
        _inputHandler.DragMoved += OnDragMoved;
        _inputHandler.DragEnded += () => StateMachine.ProcessInput(FloatingButtonInput.DragEnd);
        _shakeFeed.Shaken += () => StateMachine.ProcessInput(FloatingButtonInput.ShakeDetected);
        _uiBuilder.DimButton.Clicked += OnDimOverlayClicked;
    }

    public event Action? RequestOpenWebView;
    public event Action? RequestCloseWebView;

    public FloatingButtonStateMachine StateMachine { get; } = new();

    /// <summary>
    /// LoadIcon gives null for a missing picture, and that null is passed on to SetIcon.
    /// </summary>
    public void SetStyle(SdkFloatingActionButtonStyle style) => _uiBuilder.SetIcon(FloatingButtonIconLoader.LoadIcon(style));

    /// <summary>After an unlock the button waits until it is asked for again.</summary>
    public void SetLocked(bool locked)
    {
        // The state is read before SetLocked can change it, and visibility is withdrawn while the
        // button is still disabled. In the other order this check would no longer see Disabled
        // once the lock had gone.
        if (!locked && StateMachine.CurrentState == FloatingButtonState.Disabled)
            StateMachine.SetVisible(false);
        StateMachine.SetLocked(locked);
    }

    public void ConfigureShake(ShakeDetectionConfig? config, Func<ShakeDetectionState, ShakeDetectionSample, ShakeDetectionConfig, bool>? evaluator) =>
        _shakeFeed.Configure(config, evaluator);

    public void OnWebViewOpened()
    {
        StateMachine.ProcessInput(FloatingButtonInput.WebViewOpened);
        _uiBuilder.SetDimOverlayVisible(true);
    }

    public void OnWebViewClosed()
    {
        StateMachine.ProcessInput(FloatingButtonInput.WebViewClosed);
        _uiBuilder.SetDimOverlayVisible(false);
    }

    /// <summary>Whoever presses the game before the page is seen doesn't mean the page.</summary>
    void OnDimOverlayClicked()
    {
        if (_uiBuilder.IsDimmed)
            RequestCloseWebView?.Invoke();
    }

    /// <summary>Once a frame.</summary>
    public void Tick(float deltaTime)
    {
        if (_posAnimator.Tick(deltaTime, out var x, out var y))
            _uiBuilder.Position = new Vector2(x, y);
        if (_alphaAnimator.Tick(deltaTime, out var alpha))
            _uiBuilder.Alpha = alpha;
        // What the player presses on an open page has nothing to do with the button behind it.
        if (!_uiBuilder.DimOverlayObject.ActiveSelf)
            _inputHandler.TickOutsideClickDetection(StateMachine.CurrentState);
        _shakeFeed.Tick();
        FollowSurroundings();
    }

    public void Dispose() => _uiBuilder.Dispose();

    void FollowSurroundings()
    {
        // In other states the screen isn't measured, which also spares the Java calls. Nothing is
        // missed, because ShowAtEdge measures again when the button returns to its edge.
        if (StateMachine.CurrentState is not (FloatingButtonState.EdgeIdle or FloatingButtonState.Activated or FloatingButtonState.Dragging))
            return;
        var now = (Screen.Size, AndroidSafeAreaQuery.Get());
        // A frame with a change only notes it; the first frame without one moves the button. If
        // the screen turns in frame 10 and the insets follow in frame 11, the button is placed
        // once, in frame 12.
        if (HasChanged(_surroundings, now))
        {
            _surroundings = now;
            _hasPendingRecalculation = true;
        }
        else if (_hasPendingRecalculation)
        {
            _hasPendingRecalculation = false;
            // The button stays under the finger. Its drop leads to ShowAtEdge, which measures
            // afresh, so the change may be forgotten here.
            if (StateMachine.CurrentState == FloatingButtonState.Dragging)
                return;
            var place = StateMachine.CurrentState == FloatingButtonState.Activated ? ActivatedPosition() : DockedPosition();
            // A slide may lead past what was in the way before: it goes on to the new place.
            if (_posAnimator.IsAnimating)
                SlideTo(place);
            else
                _uiBuilder.Position = place;
        }
    }

    /// <summary>
    /// The screen size must match exactly, while insets may differ by up to half a pixel. Since the
    /// old values are replaced only on a change, slow drift still adds up: steps of 0.3 go
    /// unnoticed once and count at 0.6.
    /// </summary>
    static bool HasChanged((Vector2 Screen, SafeAreaInsets Insets) before, (Vector2 Screen, SafeAreaInsets Insets) now) =>
        before.Screen != now.Screen
        || Math.Abs(before.Insets.Left - now.Insets.Left) > 0.5f || Math.Abs(before.Insets.Right - now.Insets.Right) > 0.5f
        || Math.Abs(before.Insets.Top - now.Insets.Top) > 0.5f || Math.Abs(before.Insets.Bottom - now.Insets.Bottom) > 0.5f;

    void OnStateChanged(FloatingButtonState from, FloatingButtonState to)
    {
        Log.Info($"[VANTORA SDK] FloatingButton state: {from} → {to}");
        switch (to)
        {
            case FloatingButtonState.Disabled or FloatingButtonState.Hidden:
                Hide();
                break;
            case FloatingButtonState.EdgeIdle:
                ShowAtEdge(from);
                break;
            case FloatingButtonState.Activated:
                MoveTo(ActivatedPosition(), _layoutConfig.ActivatedAlpha);
                break;
            case FloatingButtonState.Dragging:
                // A slide still running would overwrite the dragged position in the next Tick. The
                // fade is left to finish.
                _posAnimator.Cancel();
                break;
        }
    }

    void Hide()
    {
        _posAnimator.Cancel();
        _alphaAnimator.Cancel();
        _inputHandler.ForgetDrag();
        _uiBuilder.SetVisible(false);
        _uiBuilder.SetInteractable(false);
        _uiBuilder.Alpha = 0;
    }

    void ShowAtEdge(FloatingButtonState from)
    {
        _uiBuilder.SetVisible(true);
        _uiBuilder.SetInteractable(true);
        // Measured before any place is calculated, as both DockWhereDropped and DockedPosition
        // read it. The pending change is dropped because this measurement already includes it.
        _surroundings = (Screen.Size, AndroidSafeAreaQuery.Get());
        _hasPendingRecalculation = false;
        // Must come before DockedPosition, which would otherwise lead back to the edge the button
        // was dragged from.
        if (from == FloatingButtonState.Dragging)
            DockWhereDropped();
        // A button that was in view slides to its edge; one that was hidden has no meaningful
        // place to slide from and appears there at once.
        if (from is FloatingButtonState.Dragging or FloatingButtonState.Activated)
        {
            MoveTo(DockedPosition(), _layoutConfig.EdgeIdleAlpha);
            return;
        }
        // Stops older animations from overwriting the position and alpha set below.
        _posAnimator.Cancel();
        _alphaAnimator.Cancel();
        _uiBuilder.Position = DockedPosition();
        _uiBuilder.Alpha = _layoutConfig.EdgeIdleAlpha;
    }

    /// <summary>
    /// Slide and fade both start from the present values, so a movement that interrupts another
    /// goes on without a jump.
    /// </summary>
    void MoveTo(Vector2 target, float alpha)
    {
        SlideTo(target);
        _alphaAnimator.Begin(_uiBuilder.Alpha, alpha);
    }

    void SlideTo(Vector2 target)
    {
        var position = _uiBuilder.Position;
        _posAnimator.Begin(position.X, position.Y, target.X, target.Y);
    }

    /// <summary>
    /// Moves that arrive in any other state are ignored, or they would pull the button away from
    /// the place that state gave it.
    /// </summary>
    void OnDragMoved(Vector2 position)
    {
        if (StateMachine.CurrentState == FloatingButtonState.Dragging)
            _uiBuilder.Position = position;
    }

    /// <summary>
    /// Turns the dropped position into the nearest edge and the offset along it, which
    /// DockedPosition then uses for the slide and for later screen changes.
    /// </summary>
    void DockWhereDropped()
    {
        var (position, screen, button) = (_uiBuilder.Position, _surroundings.Screen, _uiBuilder.ButtonPixelSize);
        var place = FloatingButtonEdgeCalculator.CalculateNearestEdge(
            position.X, position.Y, screen.X, screen.Y, button.X, button.Y, _surroundings.Insets, _layoutConfig.EdgeVisibleRatio);
        (_currentEdge, _currentProportionalOffset) = (place.Edge, place.ProportionalOffset);
    }

    /// <summary>
    /// Calculated anew at each call from edge, offset and _surroundings, so the surroundings must
    /// be up to date first.
    /// </summary>
    Vector2 DockedPosition()
    {
        var (screen, button) = (_surroundings.Screen, _uiBuilder.ButtonPixelSize);
        var (x, y) = FloatingButtonRotationHandler.Recalculate(
            _currentEdge, _currentProportionalOffset, screen.X, screen.Y, button.X, button.Y, _surroundings.Insets, _layoutConfig.EdgeVisibleRatio);
        return new Vector2(x, y);
    }

    /// <summary>
    /// Starts from the docked place, not from where the button is now, so repeated calls don't push
    /// it further and further out.
    /// </summary>
    Vector2 ActivatedPosition()
    {
        var docked = DockedPosition();
        var (x, y) = FloatingButtonEdgeCalculator.CalculateActivatedPosition(docked.X, docked.Y, _currentEdge, _layoutConfig.ActivationOffset);
        return new Vector2(x, y);
    }
}
