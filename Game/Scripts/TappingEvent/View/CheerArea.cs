namespace NSTappingEvent.View;

using System.Numerics;

/// <summary>Where to clap, with the pointer or the space bar. It answers the press itself, so that quick hands lose none.</summary>
public sealed class CheerArea : Component, IPointerPress
{
    /// <summary>With the place on the screen, if it has one.</summary>
    public event Action<Vector2?>? Pressed;

    protected override void WhenEnabled() => Keys.Unused += PressKey;
    protected override void WhenDisabled() => Keys.Unused -= PressKey;

    /// <summary>Not through a window that lies over the stage.</summary>
    bool PressKey(Key key)
    {
        if (key != Key.Space || Keys.TopWindow is not Component { Object: var window } || window != Object.Parent) return false;
        Pressed?.Invoke(null);
        return true;
    }

    void IPointerPress.PointerPressed(PointerEvent e) => Pressed?.Invoke(e.Position);
    void IPointerPress.PointerReleased(PointerEvent e) { }
}
