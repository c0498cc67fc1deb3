namespace NSQuest.Model;

using NSConsumables.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft.Save;
using NSQuest.Save;

/// <summary>What holds for all quests and heroines.</summary>
public sealed class QuestSystem : Model
{
    public ShardsHero[] shardsToUnlock = [];
    /// <summary>In gold, for a heroine's first skill, her second and so on.</summary>
    public int[] priceToUnlockSkills = [];
    public float bossRewardMultiplier, heroGearBonusMultiplier, partyBonusMultiplier, gearRepairMultiplier;
    public float injuryPercentageLow, injuryPercentageHigh;
    /// <summary>How surely each band of power wins.</summary>
    public float[] successPercentages = [];
    public int[] heroLevelRequiredSlots = [];
    public KeyFloatPair[] gearBreakingPercentages = [];
    public int heroMaxPowerBoost;

    public List<int> PriceToUnlockSkills => [.. priceToUnlockSkills];
    public float BossRewardMultiplier => bossRewardMultiplier;
    public float HeroGearBonusMultiplier => heroGearBonusMultiplier;
    public float GearRepairMultiplier => gearRepairMultiplier;
    public float InjuryPercentageLow => injuryPercentageLow;
    public float InjuryPercentageHigh => injuryPercentageHigh;
    public List<float> SuccessPercentages => [.. successPercentages];
    public List<int> HeroLevelRequiredSlots => [.. heroLevelRequiredSlots];
    public int HeroMaxPowerBoost => heroMaxPowerBoost;

    public override string GetID() => "";

    public int GetShardsToUnlockHero(string heroId) => ShardsOf(heroId).ShardsToUnlockHero;
    /// <summary>More than these are of no use to her.</summary>
    public int GetShardsMaxCost(string heroId) => ShardsOf(heroId).ShardsToUnlockSkill[^1];

    public int GetShardsToUnlockSkills(string heroId, int index) => ShardsOf(heroId).ShardsToUnlockSkill[index];
    public List<int> GetShardsToUnlockSkills(string heroId) => Array.Find(shardsToUnlock, row => row.Heroes.Contains(heroId))?.ShardsToUnlockSkill ?? [];

    /// <summary>How easily a piece breaks in a slot that holds its type so badly.</summary>
    public float GetGearBreakingPercentage(string breakingChance, CraftedItem item) =>
        item.BlueprintQuality.BreakingModifier * Array.Find(gearBreakingPercentages, row => row.GetID() == breakingChance)!.Value;

    /// <summary>The part by which each companion makes the others stronger.</summary>
    public float PartyBonus => partyBonusMultiplier - 1;

    /// <summary>What counts against a quest.</summary>
    public long GetPartyPower(List<QuestHero> party, Consumable? boost)
    {
        var together = party.Count < 2 ? 1 : PartyBonus * (party.Count - 1) + 1;
        var power = GetSkillSquadGearPower(party) + (GetSkillSquadPower(party) + together * party.Sum(hero => hero.Power));
        return (long)(boost is QuestPowerBoost drink ? power * drink.Modifier : power);
    }

    public float GetSkillSquadPower(List<QuestHero> party) => PartySkills.AddedPower(party);
    public float GetSkillSquadGearPower(List<QuestHero> party) => PartySkills.AddedGearPower(party);

    ShardsHero ShardsOf(string heroId) =>
        Array.Find(shardsToUnlock, row => row.Heroes.Contains(heroId)) ?? throw new InvalidDataException($"Nothing says how many shards '{heroId}' costs.");
}
