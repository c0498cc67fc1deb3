namespace NSWheelRollEvent.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSFairs.View;
using NSGameEvent.Save;
using NSReward.Model;
using NSWheelRollEvent.Model;
using NSWheelRollEvent.Save;

/// <summary>The Captain's Wheel: the quay with its wheel, and all that belongs to it.</summary>
public sealed class WheelRollEventPanel : FairPanel
{
    [Authored] WheelRollWindow wheelRollWindow;
    [Authored] WheelRollEventStore wheelRollEventStore;
    [Authored] WheelRollEventLeaderboard wheelRollEventLeaderboard;
    [Authored] WheelRollEventShop wheelRollEventShop;
    [Authored] WheelRollMissionsWindow wheelRollEventTaskView;
    [Authored] WheelChancesWindow chancesWindow;
    [Authored] OpacityGroup windowCanvasGroup, girlAnimation;
    [Authored] TimerTextView timerTextView;
    [Authored] Dot tasksNotification;
    [Authored] Label tasksText, placeText;
    /// <summary>Where the captain stands once she has greeted.</summary>
    [Authored] SceneObject anim;
    [Authored] CharacterPrefabHolder greeter;
    WheelRollEventInstance? week;
    DelayedCall? askingPlace;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        WheelRollEventController.Instance.Attach(this);
        CurrenciesController.Instance.Attach(this);
        tasksNotification.Ask(() => Sign.Red(ReadyTasks > 0));
    }

    int ReadyTasks => week?.GameTasks.Count(task => task.IsCompleted) ?? 0;

    [ObserverMethod]
    void OnWheelRollEventStart(WheelRollEventInstance running)
    {
        week = running;
        timerTextView.Setup(running.Timer!);
    }

    [ObserverMethod]
    void OnWheelRollEventFinish()
    {
        // Shells end with the fair.
        var unseen = wheelRollWindow.IsTurning ? week!.Won.FindAll(reward => reward is not CurrencyReward { CurrencyId: WheelRollEvent.ShopCurrencyId }) : [];
        Finish("WheelOver");
        if (unseen.Count > 0) UIController.Instance.RewardsReceived(unseen);
    }

    [ObserverMethod]
    void OnOpenWheelRollEventPanel()
    {
        Enter();
        HideWindows();
        wheelRollWindow.Show();
        CheckTasksState();
        SetupAnimation(true);
        placeText.SetLocalize("RankingHint");
    }

    void HideWindows()
    {
        foreach (UIView window in new UIView[] { wheelRollEventStore, wheelRollEventLeaderboard, wheelRollEventShop, wheelRollEventTaskView, chancesWindow }) window.Hide();
    }

    [ObserverMethod]
    void OnOpenWheelRollEventPanelStore()
    {
        Enter();
        wheelRollEventStore.Show();
    }

    /// <summary>While a turn is shown nothing else can be pressed.</summary>
    [ObserverMethod]
    void OnEnableDisableWindowInput(bool enable)
    {
        windowCanvasGroup.Interactable = windowCanvasGroup.BlocksPointer = enable;
        if (enable) ShowPlace();
    }

    /// <summary>The score of the last turn is still on its way.</summary>
    void ShowPlace()
    {
        askingPlace?.Cancel();
        askingPlace = After(0.5, () => wheelRollEventLeaderboard.AskPlace(place => placeText.SetLocalize("RankingPlace", $"{place}")));
    }

    [ObserverMethod] void OnWheelRollGameTaskClaimed(GameTaskEventInstance task) => CheckTasksState();

    void CheckTasksState()
    {
        if (week == null) return;
        tasksText.SetLocalize(() => ReadyTasks > 0 ? LocalizationRepository.GetText("MissionsReady", $"{ReadyTasks}")
            : week.GameTasks.Count > 0 ? LocalizationRepository.GetText("MissionsOpen", $"{week.GameTasks.Count}") : LocalizationRepository.GetText("AllDone"));
    }

    [ObserverMethod]
    void OnUpdateCurrency(Currency currency)
    {
        if (IsOpen && currency.GetID() is WheelRollEvent.RollCurrencyId or WheelRollEvent.ShopCurrencyId) wheelRollWindow.UpdateCurrency(currency);
    }

    // ---- the captain greets, then the board comes

    void SetupAnimation(bool isGreeting)
    {
        girlAnimation.Alpha = isGreeting ? 1 : 0;
        girlAnimation.Interactable = girlAnimation.BlocksPointer = isGreeting;
        anim.SetActive(!isGreeting);
        wheelRollWindow.ShowButtons(!isGreeting);
        if (isGreeting) greeter.Setup("Maren_UI", () => greeter.Object.First<Figure>()!.Play("Greeting", whenDone: OnTapBoard));
    }

    /// <summary>Or at once, for whoever has seen her.</summary>
    void OnTapBoard()
    {
        if (anim.ActiveSelf) return;
        SetupAnimation(false);
        wheelRollWindow.Show();
    }

    void OnTapShop() => wheelRollEventShop.Show();
    void OnTapLeaderboard() => wheelRollEventLeaderboard.Show();
    void OnTapOffers() => wheelRollEventStore.Show();
    void OnTapTasks() => wheelRollEventTaskView.Show();
    void OnTapLootInfo() => chancesWindow.Setup(week!.WheelRollEvent);
}
