namespace NSGameEvent.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSFairs.View;
using NSGameEvent.Save;
using NSIAP;
using NSTutorial;

/// <summary>The Long Road: Colette, the wagon, and what waits at its stops.</summary>
public sealed class GameEventPanel : PlacePanel
{
    const string InfoLibraryEntryId = "GameEvents";

    [Authored] Label titleText, pointsText, speech, ticketText, arrivedText;
    [Authored] TimerTextView timerText;
    [Authored] Image eventCurrencyicon;
    [Authored] CurrencyView buyPremiumPrice, eventCurrencyPrice;
    [Authored] ImageText eventCurrencyTitle;
    [Authored] SceneObject ticket, miles, arrived;
    [Authored] MissionsWindow missionsWindow;
    [Authored] GameEventRewards rewards;
    [Authored] Dot notification;
    [Authored] CharacterPrefabHolder characterPrefabHolder;
    string shownCharacter = "";

    static GameEventInstance? Running => GameEventController.Instance.GameEventHolder.GameEventInstance;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        GameEventController.Instance.Attach(this);
        notification.Ask(RoadSign.OfAll);
    }

    [ObserverMethod]
    void OnOpenGameEventPanel()
    {
        if (Running is not { } road) return;
        Enter();
        missionsWindow.Hide();
        var row = road.GameEvent;
        if (shownCharacter != row.characterPrefabId)
        {
            characterPrefabHolder.Rect.AnchoredPosition = row.characterAnchoredPosition;
            characterPrefabHolder.Setup(shownCharacter = row.characterPrefabId, ShowFace);
        }
        titleText.SetLocalize(road.GetID());
        timerText.Setup(road.Timer!);
        eventCurrencyicon.LoadSprite(row.eventCurrencySpriteId);
        eventCurrencyTitle.Setup(() => LocalizationRepository.GetText("BuyAmount", $"{row.eventCurrencyAmount}"), row.eventCurrencySpriteId);
        buyPremiumPrice.SetupMissingColor(row.PremiumPrice);
        eventCurrencyPrice.SetupMissingColor(row.EventCurrencyPrice);
        ticketText.SetLocalize("RoadMoreTreats", $"{row.Rewards.Count(reward => reward.premium)}");
        Refresh(road);
        rewards.Show(road);
    }

    void Refresh(GameEventInstance road)
    {
        ShowFace();
        pointsText.Text = road.Points.ToFormattedString();
        ticket.SetActive(!road.IsPremium);
        miles.SetActive(road is { IsPremium: true, IsMaxPoints: false });
        arrived.SetActive(road is { IsPremium: true, IsMaxPoints: true });
        arrivedText.SetLocalize("BuyAmount", road.Points.ToFormattedString());
        var ahead = road.GameEvent.Rewards.FindAll(reward => reward.needed > road.Points);
        // Without the ticket golden treats don't wait for anybody.
        var next = ahead.Find(reward => road.IsPremium || !reward.premium) ?? ahead.FirstOrDefault();
        if (next == null) speech.SetLocalize("RoadArrived");
        else if (road.Points == 0) speech.SetLocalize("RoadWelcome", $"{next.needed}");
        else if (road.Points * 5 >= road.GameEvent.Rewards[^1].needed * 4) speech.SetLocalize("RoadNear");
        else speech.SetLocalize("RoadOnTheWay", $"{road.Points}", $"{next.needed}");
    }

    void ShowFace()
    {
        if (characterPrefabHolder.Object.First<Figure>() is { } host) host.Face = Running is { IsMaxPoints: true } ? "Happy" : "Idle";
    }

    void RefreshOpen()
    {
        if (IsOpen && Running is { } road) Refresh(road);
    }

    [ObserverMethod] void OnAddEventPoints() => RefreshOpen();

    [ObserverMethod]
    void OnGameEventBuyPremium()
    {
        SoundController.Instance.PlaySound("ChestGold");
        RefreshOpen();
    }

    [ObserverMethod] void OnBuyEventCurrency(GameEventInstance instance) => RefreshOpen();

    [ObserverMethod]
    void OnGameEventFinish(GameEventInstance instance)
    {
        if (!IsOpen) return;
        UIController.Instance.ShowMainScreen();
        UIController.Instance.OpenInfoTextWindow("FairOver", "RoadOver");
    }

    void OnTapCrystals()
    {
        OnTapClose();
        IAPController.Instance.OpenCrystalOfferWindow(false);
    }

    void OnTapMissions() => missionsWindow.Show();
    void OnTapInfo() => TutorialController.Instance.ShowLibraryEntry(InfoLibraryEntryId);
    void OnTapBuyPremium() => GameEventController.Instance.BuyBattlepass();
    void OnTapBuyEventCurrency() => GameEventController.Instance.BuyEventCurrency();
}
