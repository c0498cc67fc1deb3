namespace NSQuest.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>What holds for all quests and heroines.</summary>
public sealed class QuestSystem : Model
{
    public ShardsHero[] shardsToUnlock = [];

    public override string GetID() => "";

    public int GetShardsToUnlockHero(string heroId) => ShardsOf(heroId).ShardsToUnlockHero;
    /// <summary>More than these are of no use to her.</summary>
    public int GetShardsMaxCost(string heroId) => ShardsOf(heroId).ShardsToUnlockSkill[^1];

    ShardsHero ShardsOf(string heroId) =>
        Array.Find(shardsToUnlock, row => row.Heroes.Contains(heroId)) ?? throw new InvalidDataException($"Nothing says how many shards '{heroId}' costs.");
}
