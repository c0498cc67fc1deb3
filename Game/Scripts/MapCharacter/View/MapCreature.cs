namespace NSMapCharacter.View;

using NSCamera;
using NSCopperKettle.Base;

/// <summary>Somebody on the map who answers a press. Whoever moves the map may take hold of it there as well.</summary>
public abstract class MapCreature : View, IPointerClick, IPointerEnter, IPointerDrag
{
    protected abstract void Pressed(PointerEvent e);
    protected abstract void Light(float brightness);

    void IPointerClick.PointerClicked(PointerEvent e) => Pressed(e);

    void IPointerEnter.PointerEntered(PointerEvent e) => Light(Theme.Current.States.Hover);
    void IPointerEnter.PointerLeft(PointerEvent e) => Light(0);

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
    [Authored] MapCharacterBubble bubble;

    internal void Set(MapCharacterBubble wish) => bubble = wish;

    protected override void Pressed(PointerEvent e) => bubble.Press(e);
    protected override void Light(float brightness) => Require<Figure>().Brightness = brightness;
}
