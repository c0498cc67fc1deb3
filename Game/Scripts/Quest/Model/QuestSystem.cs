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
    public float PartyBonusMultiplier => partyBonusMultiplier;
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
    public List<int> GetShardsToUnlockSkills(string heroId) => ShardsOf(heroId).ShardsToUnlockSkill;

    public float GetGearBreakingPercentage(string breakingChance, CraftedItem item) => 0;
    public long GetPartyPower(List<QuestHero> heroes, Consumable? boost) => heroes.Sum(hero => hero.Power);
    public float GetSkillSquadPower(List<QuestHero> heroes) => 0;
    public float GetSkillSquadGearPower(List<QuestHero> heroes) => 0;

    ShardsHero ShardsOf(string heroId) =>
        Array.Find(shardsToUnlock, row => row.Heroes.Contains(heroId)) ?? throw new InvalidDataException($"Nothing says how many shards '{heroId}' costs.");
}
