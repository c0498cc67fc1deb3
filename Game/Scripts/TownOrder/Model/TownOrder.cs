namespace NSTownOrder.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>Who in the town orders, and what they like.</summary>
[ShownById(HasPicture = false)]
public sealed class TownOrder : Model
{
    [TextKey] public string id = "";
    public int orderRewardTokens, tokensNeedForChest;
    [TextKey] public string[] itemTypes = [];

    public override string GetID() => id;
    public int OrderRewardTokens => orderRewardTokens;
    public int TokensNeedForChest => tokensNeedForChest;
    public List<string> ItemTypes => [.. itemTypes];
    public string TokenIcon => $"{id}_Token";
    public string CardBackground => $"{id}_Card";
    public string ChestIcon => $"{id}_Chest";
    public string OrderBackground => $"{id}_Order";
}
