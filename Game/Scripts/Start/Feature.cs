namespace NSCopperKettle.Start;

using NSCopperKettle.Save;

/// <summary>What a feature puts into a scene. All features' tables come first, then all controllers, then all views.</summary>
sealed class Feature
{
    public Type[] Tables { get; init; } = [];
    public Type[] Controllers { get; init; } = [];
    /// <summary>Views on the floor of the shop: each gets an object below the map.</summary>
    public Type[] OnMap { get; init; } = [];
    /// <summary>Templates and the layer of the screen they lie on.</summary>
    public (ScreenLayer Layer, string Template)[] Views { get; init; } = [];
    /// <summary>What a new player gets of it.</summary>
    public Action<ProfileData>? NewGame { get; init; }
}

/// <summary>The layers over the map, from back to front. Panels fill the screen but leave the counters above them free.</summary>
enum ScreenLayer { Hud, Panels, Counters, Windows, Popups, Tutorial, Dialogue, Stories, Notes }
