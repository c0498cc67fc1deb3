namespace NSCustomer.Model;

using NSCopperKettle.Base;

/// <summary>A heroine: everything the game knows of her before the player meets her.</summary>
public sealed class Customer : Model
{
    public string id = "", type = "", rarity = "", faction = "";
    public override string GetID() => id;
    public string Rarity => rarity;
}
