namespace NSGameTask.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSGameTask.Save;

/// <summary>One board: its tokens, its chests, and what can be collected first.</summary>
public sealed class DailyTasks : UIView
{
    const float GrowSeconds = 0.4f;

    [Authored] Slider slider;
    [Authored] ScrollView list;
    [Authored] ImageText token;
    [Authored] DailyTaskView dailyTaskView;
    [Authored] ChestRewardDailyView chestRewardDailyView;
    readonly List<DailyTaskView> cards = [];
    readonly List<ChestRewardDailyView> chests = [];
    Tween? growing;

    public GameTaskHolder? Board { get; private set; }

    protected override void WhenCreated()
    {
        GameTaskController.Instance.Attach(this);
        CurrenciesController.Instance.Attach(this);
    }

    public void Setup(GameTaskHolder board)
    {
        Board = board;
        Show();
        Refresh();
        // What can be collected stands there.
        list.VerticalPosition = 1;
        growing?.Complete();
    }

    void Refresh()
    {
        if (Board is not { } board || !Object.ActiveSelf) return;
        Fill(dailyTaskView, cards, board.DailyTaskInstances.OrderBy(task => task.Claimed ? 2 : task.Completed ? 0 : 1), (card, task) =>
        {
            card.Object.MoveToLast();
            card.Setup(board, task);
        });
        var all = board.GameTaskGroup.ChestRewards;
        Fill(chestRewardDailyView, chests, all, (card, chest) => card.Setup(chest, board, all));
        growing?.Kill();
        growing = Tween.Float(this, slider.Value, (float)board.Tokens / all[^1].NeededToLevel, GrowSeconds, part => slider.Value = part).Ease(Ease.OutCubic);
        token.Setup($"{board.Tokens}", board.GameTaskGroup.TokenId);
    }

    [ObserverMethod] void OnClaimTokens(KeyIntPair claimed) => Refresh();
    [ObserverMethod] void OnRestartGameTaskHolder(GameTaskHolder board) => Refresh();
    [ObserverMethod] void OnDailyTaskStepCompleted(DailyTaskInstance task) => Refresh();
    [ObserverMethod] void OnDailyTaskCompleted(DailyTaskInstance task) => Refresh();
    [ObserverMethod] void OnClaimDailyTask(DailyTaskInstance task) => Refresh();
    [ObserverMethod] void OnClaimChestRewardDaily(GameTaskHolder board, RewardsOnLevel chest) => Refresh();
}
