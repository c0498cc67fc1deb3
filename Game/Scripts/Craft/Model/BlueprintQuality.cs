namespace NSCraft.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>How well a piece turned out. The rows stand in ascending order.</summary>
[ShownById(HasPicture = false)]
public sealed class BlueprintQuality : Model
{
    [TextKey] public string id = "";
    public float chance, valueIncreases, statIncreases, breakingModifier, upgradePriceModifier;

    public override string GetID() => id;
    public float Chance => chance;
    public float ValueIncreases => valueIncreases;
    public float StatIncreases => statIncreases;
    public float BreakingModifier => breakingModifier;
    public float UpgradePriceModifier => upgradePriceModifier;
    /// <summary>The glow around a piece of this quality.</summary>
    public string PrefabUI => $"Glow_{id}";
}
