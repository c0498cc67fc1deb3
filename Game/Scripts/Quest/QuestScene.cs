namespace NSCopperKettle.Start;

using NSQuest;

static class QuestScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(QuestRepository), typeof(QuestSystemRepository), typeof(HeroLevelRepository)],
        Controllers = [typeof(QuestController)],
    };
}
