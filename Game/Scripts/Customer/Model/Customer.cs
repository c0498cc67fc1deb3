namespace NSCustomer.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>A heroine: everything the game knows of her before the player meets her.</summary>
[ShownById]
public sealed class Customer : Model
{
    public string id = "";
    [SpriteId, TextKey] public string type = "";
    [TextKey] public string rarity = "";
    [SpriteId] public string faction = "";
    public int heroGoldPrice, startingPower;
    public float powerMultiplier = 1;

    public override string GetID() => id;
    public string Type => type;
    public string Rarity => rarity;
    public string Faction => faction;
    public Gold HeroGoldPrice => Gold.ValueOf(heroGoldPrice);
    public int StartingPower => startingPower;
    public float PowerMultiplier => powerMultiplier;
}
