namespace NSQuest.View;

using NSCopperKettle.Base;

/// <summary>One of the two pages of a heroine.</summary>
public sealed class HeroPage : UIView;
