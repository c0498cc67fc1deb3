namespace Hollix;

using System.Numerics;

/// <summary>What the mouse or a finger does, in pixels, origin lower left.</summary>
public sealed class PointerEvent
{
    public int Finger;
    public Vector2 Position;
    public Vector2 PressPosition;
    /// <summary>Since the last event of this pointer.</summary>
    public Vector2 Movement;
    public Vector2 Wheel;
}

// A component takes part by implementing what it is interested in. The event goes to the first object that has such a
// component, from the one hit upwards.

public interface IPointerEnter { void PointerEntered(PointerEvent e); void PointerLeft(PointerEvent e); }
public interface IPointerPress { void PointerPressed(PointerEvent e); void PointerReleased(PointerEvent e); }
/// <summary>Press and release on the same object without a drag between them.</summary>
public interface IPointerClick
{
    void PointerClicked(PointerEvent e);
    /// <summary>False leaves it to whatever lies around.</summary>
    bool TakesClicks => true;
}
public interface IPointerDrag
{
    /// <summary>Pressed on this object or on something inside it.</summary>
    void DragMayStart(PointerEvent e) { }
    void DragStarted(PointerEvent e);
    void Dragged(PointerEvent e);
    void DragEnded(PointerEvent e);
}
public interface IPointerScroll { void Scrolled(PointerEvent e); }
