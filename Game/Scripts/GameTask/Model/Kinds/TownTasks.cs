namespace NSGameTask.Model;

using NSBuilding;
using NSBuilding.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSDaily;
using NSDiary;
using NSDiary.Save;
using NSGameTask.Save;
using NSQuest;
using NSQuest.Save;

[Usage("times", "Build on in the town.")]
public sealed class BuildingTick : GameTaskInstance
{
    public BuildingTick(string args) : base(args) => Hear<BuildingController>();
    [ObserverMethod] void OnBuildingInvested(BuildingInstance building, int ticks) => Count(ticks);
    public override void GoToPanel() => ShopCounter.ShowThen(BuildingController.Instance.OpenBuildingsPanel);
}

[Usage("amount", "Bring home finds.")]
public sealed class AcquireComponentFfromQuest : GameTaskInstance
{
    public AcquireComponentFfromQuest(string args) : base(args) => Hear<QuestController>();
    [ObserverMethod] void OnQuestRunSuccesfull(QuestRun run) => Count(run.ComponentReward);
}

[Usage("times", "Finish quests.")]
public sealed class CompleteQuest : GameTaskInstance
{
    public CompleteQuest(string args) : base(args) => Hear<QuestController>();
    [ObserverMethod] void OnClaimQuestRun(QuestRun run) => Count(1);
}

[Usage("seconds", "Finish quests: each counts the seconds it took.")]
public sealed class CompleteQuestByQuestTime : GameTaskInstance
{
    public CompleteQuestByQuestTime(string args) : base(args) => Hear<QuestController>();
    [ObserverMethod] void OnClaimQuestRun(QuestRun run) => Count((int)run.RunTime);
    public override string Text(int steps) => TextOfTime(steps);
    public override void GoToPanel() => ShopCounter.ShowThen(QuestController.Instance.OpenQuestPanel);
}

[Usage("points", "Win friendship.")]
public sealed class GetAffinity : GameTaskInstance
{
    public GetAffinity(string args) : base(args) => Hear<DiaryController>();
    [ObserverMethod] void OnGiveGiftsToGirl(GirlInstance girl, GiftInstance gift, int amount) => Count(amount * gift.Gift.Affinity);
    public override void GoToPanel() => ShopCounter.ShowThen(DiaryController.Instance.OpenDiaryPanel);
}

[Usage("days", "Come by.")]
public sealed class DailyLogin : GameTaskInstance
{
    public DailyLogin(string args) : base(args) => Hear<DailyController>();
    [ObserverMethod] void OnNewDayStarted() => Count(1);
}

[Usage("times", "Finish tasks of the day.")]
public sealed class FinishDailyTask : GameTaskInstance
{
    public FinishDailyTask(string args) : base(args) => Hear<GameTaskController>();
    [ObserverMethod] void OnDailyTaskCompleted(DailyTaskInstance task) => CountIf(GameTaskController.Instance.DailyTaskHolder.DailyTaskInstances.Contains(task));
}
