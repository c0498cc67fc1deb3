namespace NSCopperKettle.Start;

using NSMapCharacter;

static class MapCharacterScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(MapCharacterController)],
    };
}
