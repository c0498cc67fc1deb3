namespace NSMap.View;

using NSCamera;
using NSCopperKettle.Base;

/// <summary>
/// Something on the map that answers a press: light under the pointer, darker while it is held. Whoever moves the map may take
/// hold of it there as well.
/// </summary>
public abstract class MapPressable : View, IPointerClick, IPointerEnter, IPointerPress, IPointerDrag
{
    bool isOver, isDown;

    protected abstract void Pressed(PointerEvent e);
    protected abstract void Light(float brightness);
    protected virtual bool CanPress => true;

    void Show()
    {
        var hover = Theme.Current.States.Hover;
        Light(!CanPress ? 0 : isDown ? -hover : isOver ? hover : 0);
    }

    void Set(bool over, bool down)
    {
        (isOver, isDown) = (over, down);
        Show();
    }

    bool IPointerClick.TakesClicks => CanPress;
    void IPointerClick.PointerClicked(PointerEvent e) => Pressed(e);

    void IPointerEnter.PointerEntered(PointerEvent e) => Set(true, isDown);
    void IPointerEnter.PointerLeft(PointerEvent e) => Set(false, isDown);
    void IPointerPress.PointerPressed(PointerEvent e) => Set(isOver, true);
    void IPointerPress.PointerReleased(PointerEvent e) => Set(isOver, false);

    void IPointerDrag.DragStarted(PointerEvent e)
    {
        Set(isOver, false);
        DragStarted(e);
    }

    void IPointerDrag.Dragged(PointerEvent e) => Dragged(e);
    void IPointerDrag.DragEnded(PointerEvent e) { }

    protected virtual void DragStarted(PointerEvent e)
    {
        if (Receivers.IsOpen(Receivers.MapObjects)) Pointer.HandDragTo(CameraController.Instance.MainCamera.Object, e.Finger);
    }

    protected virtual void Dragged(PointerEvent e) { }
}
