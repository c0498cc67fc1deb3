namespace NSCopperKettle.Start;

using NSQuest;

static class QuestScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(QuestRepository)],
        Controllers = [typeof(QuestController)],
    };
}
