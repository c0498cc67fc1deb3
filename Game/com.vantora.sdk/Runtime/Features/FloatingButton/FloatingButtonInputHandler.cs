namespace Vantora.FloatingButton;

using System.Numerics;
using Hollix;

/// <summary>What the player does with the account button: taps, drags, and presses elsewhere that send it back to its edge.</summary>
public sealed class FloatingButtonInputHandler
{
    readonly RectTransform _buttonRect;
    Vector2 _dragPointerOffset;
    /// <summary>The press that tapped the button out must not count as one beside it.</summary>
    bool _suppressOutsidePressUntilRelease;
    long _outsidePressResumeFrame = -1;

    public FloatingButtonInputHandler(Button button, DragTrigger trigger, RectTransform rect)
    {
        _buttonRect = rect;
        button.Clicked += HandleClick;
        trigger.Started += OnBeginDrag;
        trigger.Moved += OnDrag;
        trigger.Ended += OnEndDrag;
    }

    public event Action? Clicked;
    public event Action? ClickedOutside;
    public event Action? DragStarted;
    /// <summary>Where the button belongs now: it keeps the point at which it was taken.</summary>
    public event Action<Vector2>? DragMoved;
    public event Action? DragEnded;

    public bool IsDragging { get; private set; }

    /// <summary>Once a frame.</summary>
    public void TickOutsideClickDetection(FloatingButtonState currentState)
    {
        if (currentState != FloatingButtonState.Activated || IsDragging)
            return;
        if (_suppressOutsidePressUntilRelease)
        {
            if (Pointer.IsDown)
                return;
            _suppressOutsidePressUntilRelease = false;
            _outsidePressResumeFrame = FrameTime.Frame + 1;
        }
        else if (FrameTime.Frame > _outsidePressResumeFrame && Pointer.PressedThisFrame
            && !_buttonRect.Contains(_buttonRect.FromScreen(Pointer.Position)))
        {
            ClickedOutside?.Invoke();
        }
    }

    /// <summary>A button that is hidden under the finger doesn't hear the end of its drag.</summary>
    public void ForgetDrag() => IsDragging = false;

    void HandleClick()
    {
        if (IsDragging)
            return;
        _suppressOutsidePressUntilRelease = true;
        Clicked?.Invoke();
    }

    void OnBeginDrag(PointerEvent data)
    {
        IsDragging = true;
        _dragPointerOffset = _buttonRect.ToScreen() - data.PressPosition;
        DragStarted?.Invoke();
    }

    void OnDrag(PointerEvent data)
    {
        if (IsDragging)
            DragMoved?.Invoke(data.Position + _dragPointerOffset);
    }

    void OnEndDrag(PointerEvent data)
    {
        if (!IsDragging)
            return;
        IsDragging = false;
        DragEnded?.Invoke();
    }
}
