namespace NSCopperKettle.Model;

using NSCopperKettle.Base;

public sealed class PlayerLevel : Level
{
    public List<UnlockedItem>? unlockedItems;
    public List<UnlockedItem> UnlockedItems => [.. unlockedItems ?? []];
}

/// <summary>A line of the level-up window: what the level brings.</summary>
public sealed class UnlockedItem
{
    [TextKey] public string? text;
    [ColourName] public string? textColor;
    [TextKey] public string? toolTipTextId;
    [SpriteId] public string? iconId;
    public bool locked;

    public string? Text => text;
    public string? TextColor => textColor;
    public string? ToolTipTextId => toolTipTextId;
    public string? IconId => iconId;
    public bool Locked => locked;
}

public sealed class PlayerLevelSystem : Model
{
    public int crystalsOnLevelUp;
    public Crystal CrystalsOnLevelUp => Crystal.ValueOf(crystalsOnLevelUp);
    public override string GetID() => "";
}
