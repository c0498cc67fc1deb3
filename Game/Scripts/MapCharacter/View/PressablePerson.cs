namespace NSMapCharacter.View;

using NSMap.View;

/// <summary>Who wants something can be pressed herself, not only her bubble.</summary>
public sealed class PressablePerson : MapPressable
{
    [Authored] MapCharacterBubble bubble;

    internal void Set(MapCharacterBubble wish) => bubble = wish;

    protected override void Pressed(PointerEvent e) => bubble.Press(e);
    protected override void Light(float brightness) => Require<Figure>().Brightness = brightness;
}
