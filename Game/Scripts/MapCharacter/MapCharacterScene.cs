namespace NSCopperKettle.Start;

using NSMapCharacter;
using NSMapCharacter.View;

static class MapCharacterScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(MapCharacterController)],
        OnMap = [typeof(MapBubbles)],
    };
}
