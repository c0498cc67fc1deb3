namespace NSAchievement.Model;

/// <summary>What achievements count.</summary>
public enum AchievementStat
{
    TutorialCompleted, MerchantLevel, GoldEarned, ItemsSold, ItemsCrafted, QuestsCleared, BiggestSingleSale, HeroinesHired,
    HighestHeroineLevel, WorkersHired, HighestFurnitureLevel, EnergySpent, CommonResourcesSpent, UncommonResourcesSpent,
    QuestComponents, BlueprintsResearched, ExpansionLevel, ItemTypesUnlocked,
}
