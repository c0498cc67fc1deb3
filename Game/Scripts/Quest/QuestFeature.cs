namespace NSCopperKettle.Start;

using NSQuest;

static class QuestFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(QuestRepository), typeof(QuestSlotRepository), typeof(QuestSystemRepository), typeof(IslandRepository), typeof(HeroLevelRepository), typeof(SkillRepository)],
        Controllers = [typeof(QuestController)],
        Views =
        [
            (ScreenLayer.Panels, "QuestPanel"), (ScreenLayer.Panels, "PartySelection"), (ScreenLayer.Panels, "EquipHero"), (ScreenLayer.Panels, "QuestResult"),
            (ScreenLayer.Popups, "BuyQuestSlotWindow"),
        ],
        NewGame = profile => profile.Quests.UnlockQuest(QuestRepository.Instance.GetByID("Oak of Ages")!),
    };
}
