namespace NSQuest.Model;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>What a heroine can do. Arguments: name|modifier</summary>
public abstract class Skill(string args) : Property(args)
{
    public string Name => ArgsArray[0];
    public float Modifier { get; } = Arg<float>(args, 1);
    public virtual string DescriptionText => LocalizationRepository.GetText(Name);
}

/// <summary>name|modifier|type,type: helps when heroines of these types or factions are in the party.</summary>
public sealed class SquadPower(string args) : Skill(args)
{
    public List<string> Types { get; } = [.. Arg<string>(args, 2).Split(',')];
}

public sealed class QuestComponent(string args) : Skill(args);
public sealed class QuestGold(string args) : Skill(args);
public sealed class QuestItemReward(string args) : Skill(args);
public sealed class QuestTime(string args) : Skill(args);
public sealed class SelfExpWhileInjured(string args) : Skill(args);
public sealed class SelfExtraExp(string args) : Skill(args);
public sealed class SelfGearBreak(string args) : Skill(args);
public sealed class SelfGearPower(string args) : Skill(args);
public sealed class SelfInjury(string args) : Skill(args);
public sealed class SelfPower(string args) : Skill(args);
public sealed class SelfRestTime(string args) : Skill(args);
public sealed class ShopDiscountEnergy(string args) : Skill(args);
public sealed class ShopDiscountPrice(string args) : Skill(args);
public sealed class ShopSmallTalk(string args) : Skill(args);
public sealed class ShopSuggestEnergy(string args) : Skill(args);
public sealed class ShopSurchargeEnergy(string args) : Skill(args);
public sealed class ShopSurchargePrice(string args) : Skill(args);
public sealed class SquadExtraExp(string args) : Skill(args);
public sealed class SquadGearBreak(string args) : Skill(args);
public sealed class SquadGearPower(string args) : Skill(args);
public sealed class SquadInjury(string args) : Skill(args);
public sealed class SquadInstantRest(string args) : Skill(args);
public sealed class SquadRestTime(string args) : Skill(args);
