namespace NSQuest.Model;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;

// On quests: Quest... for what the party brings, Self... for herself, Squad... for everybody with her.

[Usage("name|factor", "1.25 finds 25 % more gold.")]
public sealed class QuestGold(string args) : MoreSkill(args);
[Usage("name|factor", "1.25 gets 25 % more power out of her gear.")]
public sealed class SelfGearPower(string args) : MoreSkill(args);
[Usage("name|factor", "0.8 makes quests 20 % shorter.")]
public sealed class QuestTime(string args) : LessSkill(args);
[Usage("name|factor", "0.8 breaks her gear 20 % less often.")]
public sealed class SelfGearBreak(string args) : LessSkill(args);
[Usage("name|factor", "0.8 hurts her 20 % less often.")]
public sealed class SelfInjury(string args) : LessSkill(args);
[Usage("name|factor", "0.8 lets her rest 20 % less.")]
public sealed class SelfRestTime(string args) : LessSkill(args);
[Usage("name|factor", "0.8 breaks everybody's gear 20 % less often.")]
public sealed class SquadGearBreak(string args) : LessSkill(args);
[Usage("name|factor", "0.8 hurts everybody 20 % less often.")]
public sealed class SquadInjury(string args) : LessSkill(args);
[Usage("name|factor", "0.8 lets everybody rest 20 % less.")]
public sealed class SquadRestTime(string args) : LessSkill(args);
[Usage("name|share", "0.2 brings home something for the shop every fifth time.")]
public sealed class QuestItemReward(string args) : ShareSkill(args);
[Usage("name|share", "0.2 lets her learn all the same every fifth time that she is injured.")]
public sealed class SelfExpWhileInjured(string args) : ShareSkill(args);
[Usage("name|factor", "1.2 teaches her 20 % more.")]
public sealed class SelfExtraExp(string args) : ShareSkill(args);
[Usage("name|factor", "1.2 teaches everybody in the party 20 % more.")]
public sealed class SquadExtraExp(string args) : ShareSkill(args);
[Usage("name|share", "0.2 adds a fifth of the power of the party's gear.")]
public sealed class SquadGearPower(string args) : ShareSkill(args);
[Usage("name|share", "0.2 spares somebody the rest every fifth time.")]
public sealed class SquadInstantRest(string args) : ShareSkill(args);

[Usage("name|amount", "So many more of what the quest is for.")]
public sealed class QuestComponent(string args) : Skill(args)
{
    public override string DescriptionText => LocalizationRepository.GetText(Name, $"{(int)MathF.Round(Modifier)}");
}

[Usage("name|factor", "1.25 gives her 25 % more power.")]
public sealed class SelfPower(string args) : Skill(args)
{
    public override string DescriptionText => Describe("SelfCombatPoints", Modifier * 100 - 100);
}

[Usage("name|share|type,type", "Adds that much of the power of everybody in the party who is of these types or factions.")]
public sealed class SquadPower(string args) : ShareSkill(args)
{
    public List<string> Types { get; } = [.. Arg<string>(args, 2).Split(',')];
}

// In the shop, as a customer.

[Usage("name|factor", "1.25 wins 25 % more energy with a discount.")]
public sealed class ShopDiscountEnergy(string args) : MoreSkill(args);
[Usage("name|factor", "1.25 lets her pay 25 % more after a discount.")]
public sealed class ShopDiscountPrice(string args) : MoreSkill(args);
[Usage("name|factor", "1.25 makes small talk work 25 % more often.")]
public sealed class ShopSmallTalk(string args) : MoreSkill(args);
[Usage("name|factor", "1.25 lets her pay 25 % more after a surcharge.")]
public sealed class ShopSurchargePrice(string args) : MoreSkill(args);
[Usage("name|factor", "0.8 takes 20 % less energy for a suggestion.")]
public sealed class ShopSuggestEnergy(string args) : LessSkill(args);
[Usage("name|factor", "0.8 takes 20 % less energy for a surcharge.")]
public sealed class ShopSurchargeEnergy(string args) : LessSkill(args);
