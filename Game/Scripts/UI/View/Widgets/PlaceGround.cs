namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>Behind the picture of another place. Whoever is there neither sees nor hears the shop.</summary>
public sealed class PlaceGround : View
{
    public static bool IsOpen => Scenes.Find<PlaceGround>() != null;
}
