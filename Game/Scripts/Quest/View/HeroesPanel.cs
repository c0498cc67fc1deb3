namespace NSQuest.View;

using NSCopperKettle.Base;

/// <summary>The heroines the player knows.</summary>
public sealed class HeroesPanel : UIView;
