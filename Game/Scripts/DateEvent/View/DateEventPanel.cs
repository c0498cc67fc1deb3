namespace NSDateEvent.View;

using System.Collections;
using System.Globalization;
using System.Threading.Tasks;
using NSAddressables;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSDaily;
using NSDateEvent.Save;
using NSIAP;

/// <summary>A picnic: somebody in a fine place, and what can be done together.</summary>
public sealed partial class DateEventPanel : PanelView
{
    const string Joy = "Thanks";

    [Authored] DateEventPoints points;
    [Authored] Label dateEventTokensText, giftNote, rewardNote, talkNote;
    [Authored] TimerTextView talkTimer, eventTimer;
    [Authored] SceneObject talkCheckMark;
    [Authored] Dot talkNotification, giftNotification, rewardNotification;
    [Authored] TokensWindow tokensWindow;
    [Authored] GiftWindow giftWindow;
    [Authored] DateEventRewardsWindow rewardsWindow;
    [Authored] DateEventStoreWindow storeWindow;
    [Authored] Particles hearthParticle;
    [Authored] float hearthParticlesDuration = 2.8f;
    [Authored] CharacterPrefabHolder characterSpawnPoint;
    [Authored] Image background;
    string girlKey = "", backgroundKey = "";
    Routine? thanks;

    public override bool KeepsPlayer => true;

    static DateEventInstance? Guests => DateEventController.Instance.DateEventHolder.ActiveDateEvent;
    Animator? Girl => characterSpawnPoint.Object.First<Animator>();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        DateEventController.Instance.Attach(this);
        IAPController.Instance.Attach(this);
        talkNotification.Ask(() => Sign.Red(Guests is { IsDailyStoryReady: true, CanPlayStory: true }));
        giftNotification.Ask(() => Sign.Teal(Guests?.CanGiveGift == true));
        rewardNotification.Ask(() => Sign.Red(Guests?.CanCollectRewards == true));
    }

    protected override void WhenDisabled()
    {
        StopListening();
        hearthParticle.Stop();
    }

    // ---- who is there, and where

    void ShowPlace()
    {
        var row = Guests!.DateEvent;
        if (row.GirlAssetPath.Length == 0) Log.Error($"DateEvent {row.GetID()} has no girlAssetPath");
        else if (row.GirlAssetPath != girlKey)
        {
            girlKey = row.GirlAssetPath;
            characterSpawnPoint.Setup(girlKey, () =>
            {
                if (Girl is not { } girl || Guests == null) return;
                girl.Object.Rect.AnchoredPosition += Guests.DateEvent.GirlPosition;
                ShowPose();
            });
        }
        if (row.BackgroundAssetPath.Length == 0) Log.Error($"DateEvent {row.GetID()} has no backgroundAssetPath");
        else if (row.BackgroundAssetPath != backgroundKey) _ = LoadBackground(row.BackgroundAssetPath);
    }

    async Task LoadBackground(string key)
    {
        var before = backgroundKey;
        backgroundKey = key;
        var sprite = await AddressablesController.Instance.LoadAssetAsync<Sprite>(key);
        if (!IsAlive || backgroundKey != key) return;
        if (sprite == null)
        {
            backgroundKey = before;
            return;
        }
        background.Sprite = sprite;
        AddressablesController.Instance.ReleaseAsset(before);
    }

    void ShowPose() => Girl?.SetTrigger(Guests!.DateEvent.GetGirlAnimatorPose(Guests.LevelPoints));

    // ---- what there is to do

    void ShowContent()
    {
        Open();
        ShowPoints();
        ShowTalk();
        ShowGifts();
        OnSetDateEventTokens(Guests!.Tokens);
        if (Guests.Timer is { } timer) eventTimer.Setup(timer);
    }

    void ShowPoints()
    {
        var guests = Guests!;
        points.Setup(guests.DateEvent, guests.CurrentLevelIndex, guests.LevelPoints);
        ShowRewards();
        ShowPose();
    }

    void ShowTalk()
    {
        var guests = Guests!;
        var isWaiting = guests is { CanPlayStory: true, IsDailyStoryReady: false };
        talkCheckMark.SetActive(!guests.CanPlayStory);
        talkNote.Object.SetActive(!isWaiting);
        talkNote.SetLocalize(guests.CanPlayStory ? "PicnicTalkNew" : "PicnicTalkDone");
        if (isWaiting && DailyController.Instance.DailyHolder.DailyTimer is { } tomorrow) talkTimer.Setup(tomorrow);
        else talkTimer.Hide();
    }

    void ShowGifts() => giftNote.SetLocalize("PicnicInBag", $"{Guests!.Gifts.Sum(gift => gift.Value)}");
    void ShowRewards() => rewardNote.SetLocalize("PicnicToCollect", $"{Guests!.UnclaimedLevels.Count}");

    // ---- what happens meanwhile

    [ObserverMethod]
    void OnDateEventFinish(DateEventInstance instance)
    {
        if (!IsOpen) return;
        OnTapClose();
        UIController.Instance.OpenInfoTextWindow("PicnicOver", "PicnicOverInfo");
    }

    [ObserverMethod]
    void OnDateEventGiveGift()
    {
        ShowGifts();
        thanks?.Stop();
        thanks = Run(Thank());
    }

    /// <summary>Once the gifts are out of the way: one wants to see her joy.</summary>
    IEnumerator Thank()
    {
        yield return Wait.Until(() => !giftWindow.Object.Active);
        if (!IsOpen) yield break;
        ShowPoints();
        Girl?.SetTrigger(Joy);
        points.Flash();
        CancelCalls();
        hearthParticle.Play();
        After(hearthParticlesDuration, () =>
        {
            hearthParticle.Stop();
            ShowPose();
        });
    }

    [ObserverMethod] void OnClaimDateEventGift() => ShowGifts();
    [ObserverMethod] void OnClaimDateEventLevelRewards() => ShowRewards();

    [ObserverMethod]
    void OnDateEventLevelUp()
    {
        SoundController.Instance.PlaySound("HeartRises");
        ShowRewards();
    }

    [ObserverMethod] void OnCheckDailyStoryNotification() => ShowTalk();

    [ObserverMethod]
    void OnSetDateEventTokens(int tokens)
    {
        dateEventTokensText.Text = tokens.ToString(CultureInfo.InvariantCulture);
        TellTokens(tokens);
    }

    [ObserverMethod] void OnOpenDateEventStore() => storeWindow.Show();

    [ObserverMethod]
    void OnOpenCrystalOfferWindow()
    {
        if (!IsOpen) return;
        storeWindow.Hide();
        tokensWindow.Hide();
        Close();
    }

    // ---- the player

    void OnTapOpenTokensWindow() => tokensWindow.Show();
    void OnTapOpenGiftWindow() => giftWindow.Show();
    void OnTapOpenRewardWindow() => rewardsWindow.Show();
    void OnTapOpenStoreWindow() => storeWindow.Show();
}
