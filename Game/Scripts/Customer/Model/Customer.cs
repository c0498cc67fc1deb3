namespace NSCustomer.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSQuest.Model;

/// <summary>A heroine: everything the game knows of her before the player meets her.</summary>
[ShownById]
public sealed class Customer : Model
{
    [TextKey] public string id = "";
    [SpriteId, TextKey] public string type = "";
    [TextKey] public string rarity = "";
    [SpriteId] public string faction = "";
    public int heroGoldPrice, startingPower;
    public float powerMultiplier = 1;
    /// <summary>What she wears where: for each place how badly it wears, and the item types.</summary>
    public ListListModelString[] slots = [];
    [Refers<SkillModel>] public string[] skills = [];
    [TextKey] public List<string> positiveBarging = [], negativeBarging = [], positiveFlert = [], negativeFlert = [];

    public override string GetID() => id;
    public string Type => type;
    public string Rarity => rarity;
    public string Faction => faction;
    public Gold HeroGoldPrice => Gold.ValueOf(heroGoldPrice);
    public int StartingPower => startingPower;
    public float PowerMultiplier => powerMultiplier;
    public List<ListListModelString> Slots => [.. slots];
    public List<string> Skills => [.. skills];
    public List<string> PositiveBarging => [.. positiveBarging];
    public List<string> NegativeBarging => [.. negativeBarging];
    public List<string> PositiveFlert => [.. positiveFlert];
    public List<string> NegativeFlert => [.. negativeFlert];
    /// <summary>What she wishes for.</summary>
    public List<string> ItemTypes => [.. slots.SelectMany(place => place.List).SelectMany(wear => wear.List).Distinct()];
}
