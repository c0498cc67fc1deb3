namespace NSCopperKettle.Model;

using NSCopperKettle.Repository;
using NSCraft.Model;

/// <summary>What a milestone of a blueprint brings, and how that is shown.</summary>
public abstract class CraftingUpgrade(string args, [TextKey] string textId, string amountText, [SpriteId] string spriteId) : Property(args)
{
    public virtual string Name => LocalizationRepository.GetText(textId);
    public string AmountText => amountText;
    public string SpriteId => spriteId;
}

[Usage("factor", "Better qualities come more often.")]
public sealed class BlueprintQualityChanceIncrease(string args) : CraftingUpgrade(args, "BlueprintQualityChanceIncrease", $"x{args}", "BlueprintQualityChanceIncrease")
{
    public float Amount { get; } = Arg<float>(args, 0);
}

[Usage("resource or find|amount", "Takes more of an ingredient, or less of it with a negative amount.")]
public sealed class BlueprintResourceUpdate(string args) : CraftingUpgrade(args, "BlueprintResourceUpdate", args.Split('|')[1], args.Split('|')[0])
{
    public string ResourceId => ArgsArray[0];
    public override string Name => LocalizationRepository.GetText(nameof(BlueprintResourceUpdate), LocalizationRepository.GetText(ResourceId));
    public int Amount { get; } = Arg<int>(args, 1);
}

[Usage("percent", "Takes more time, or less with a negative figure.")]
public sealed class BlueprintTimeUpdate(string args) : CraftingUpgrade(args, "BlueprintTimeUpdate", $"{args}%", "BlueprintTimeUpdate")
{
    /// <summary>What the crafting time is multiplied with.</summary>
    public float TimeModifier { get; } = 1 + Arg<float>(args, 0) / 100;
}

[Usage("factor", "Sells for more.")]
public sealed class BlueprintValueIncrease(string args) : CraftingUpgrade(args, "BlueprintValueIncrease", $"x{args}", "Gold")
{
    public float Amount { get; } = Arg<float>(args, 0);
}

[Usage("blueprint", "Reveals another blueprint.")]
[Argument<Blueprint>(0)]
public sealed class DiscoverBlueprint(string args) : CraftingUpgrade(args, "DiscoverBlueprint", "", args)
{
    public string BlueprintId => ArgsArray[0];
}
