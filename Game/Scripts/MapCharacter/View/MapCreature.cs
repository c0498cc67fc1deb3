namespace NSMapCharacter.View;

using NSCamera;
using NSCopperKettle.Base;

/// <summary>Somebody on the map who answers a press. Whoever moves the map may take hold of it there as well.</summary>
public abstract class MapCreature : View, IPointerClick, IPointerDrag
{
    protected abstract void Pressed(PointerEvent e);

    void IPointerClick.PointerClicked(PointerEvent e) => Pressed(e);

    void IPointerDrag.DragStarted(PointerEvent e)
    {
        if (Receivers.IsOpen(Receivers.MapObjects)) Pointer.HandDragTo(CameraController.Instance.MainCamera.Object, e.Finger);
    }

    void IPointerDrag.Dragged(PointerEvent e) { }
    void IPointerDrag.DragEnded(PointerEvent e) { }
}

/// <summary>Who wants something can be pressed herself, not only her bubble.</summary>
public sealed class PressablePerson : MapCreature
{
    [Authored] Figure figure;
    [Authored] MapCharacterBubble bubble;

    internal void Set(Figure person, MapCharacterBubble wish) => (figure, bubble) = (person, wish);

    protected override void EachFrame() => figure.CatchesPointer = bubble.CanBePressed;
    protected override void Pressed(PointerEvent e) => bubble.Press(e);
}
