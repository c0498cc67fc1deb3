namespace NSQuest.Model;

using NSCopperKettle.Repository;

// On quests: Quest... for what the party brings, Self... for herself, Squad... for everybody with her.

public sealed class QuestGold(string args) : MoreSkill(args);
public sealed class SelfGearPower(string args) : MoreSkill(args);
public sealed class QuestTime(string args) : LessSkill(args);
public sealed class SelfGearBreak(string args) : LessSkill(args);
public sealed class SelfInjury(string args) : LessSkill(args);
public sealed class SelfRestTime(string args) : LessSkill(args);
public sealed class SquadGearBreak(string args) : LessSkill(args);
public sealed class SquadInjury(string args) : LessSkill(args);
public sealed class SquadRestTime(string args) : LessSkill(args);
public sealed class QuestItemReward(string args) : ShareSkill(args);
public sealed class SelfExpWhileInjured(string args) : ShareSkill(args);
public sealed class SelfExtraExp(string args) : ShareSkill(args);
public sealed class SquadExtraExp(string args) : ShareSkill(args);
public sealed class SquadGearPower(string args) : ShareSkill(args);
public sealed class SquadInstantRest(string args) : ShareSkill(args);

/// <summary>So many more finds.</summary>
public sealed class QuestComponent(string args) : Skill(args)
{
    public override string DescriptionText => LocalizationRepository.GetText(Name, $"{(int)MathF.Round(Modifier)}");
}

public sealed class SelfPower(string args) : Skill(args)
{
    public override string DescriptionText => Describe("SelfCombatPoints", Modifier * 100 - 100);
}

/// <summary>name|modifier|type,type: adds that much of the power of everybody in the party who is of these types or factions.</summary>
public sealed class SquadPower(string args) : ShareSkill(args)
{
    public List<string> Types { get; } = [.. Arg<string>(args, 2).Split(',')];
}

// In the shop, as a customer.

public sealed class ShopDiscountEnergy(string args) : MoreSkill(args);
public sealed class ShopDiscountPrice(string args) : MoreSkill(args);
public sealed class ShopSmallTalk(string args) : MoreSkill(args);
public sealed class ShopSurchargePrice(string args) : MoreSkill(args);
public sealed class ShopSuggestEnergy(string args) : LessSkill(args);
public sealed class ShopSurchargeEnergy(string args) : LessSkill(args);
