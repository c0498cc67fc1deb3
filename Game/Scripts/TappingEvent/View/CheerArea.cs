namespace NSTappingEvent.View;

using System.Numerics;

/// <summary>Where to clap. It answers the press itself, so that quick hands lose none.</summary>
public sealed class CheerArea : Component, IPointerPress
{
    /// <summary>With the place on the screen.</summary>
    public event Action<Vector2>? Pressed;

    void IPointerPress.PointerPressed(PointerEvent e) => Pressed?.Invoke(e.Position);
    void IPointerPress.PointerReleased(PointerEvent e) { }
}
