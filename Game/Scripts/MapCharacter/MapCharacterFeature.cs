namespace NSCopperKettle.Start;

using NSMapCharacter;
using NSMapCharacter.View;

static class MapCharacterFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(MapCharacterController)],
        OnMap = [typeof(MapBubbles), typeof(BunnyView)],
    };
}
