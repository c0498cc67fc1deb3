namespace NSTappingEvent.View;

using System.Globalization;
using System.Numerics;
using NSAddressables;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSFairs.View;
using NSTappingEvent.Model;
using NSTappingEvent.Save;

/// <summary>The theatre: Ysra plays, the player claps, and every full bar of applause begins the next act.</summary>
public sealed partial class TappingEventPanel : PlacePanel
{
    /// <summary>Seconds of applause before the next act begins.</summary>
    const float Pause = 1.2f;

    /// <summary>Where applause rises that no pointer gave: below her face.</summary>
    static readonly Vector2 frontRow = new(0, -180);

    [Authored] Slider pleasureFiller;
    [Authored] Label titleText, actText, pleasureText, staminaText, pleasurePerTapText, intimacyLevelText, rewardsText, spendAllText, thanksText;
    [Authored] RewardsWindow rewardsWindow;
    [Authored] IntimacyLevelsWindow intimacyLevelsWindow;
    [Authored] RefillStamina refillStamina;
    [Authored] TappingEventStore tappingEventStore;
    [Authored] SceneObject emptyStage, refillStaminaButton, storeButton, spendAllStamina, thanks, actPicture, allDone, prompt;
    [Authored] Dot intimacyNotification, rewardsNotification;
    [Authored] TimerTextView timeLeft, staminaTime;
    [Authored] RectTransform stage;
    [Authored] CheerArea cheerArea;
    [Authored] ApplauseNote note;
    [Authored] Particles confetti;
    readonly List<ApplauseNote> notes = [];
    SceneObject? animatedObject;
    Tween? refusal;

    static TappingEventInstance? TappingEventInstance =>
        TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent is { TappingEvent.Active: true } running ? running : null;

    Animator? Stage => animatedObject?.First<Animator>();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        TappingEventController.Instance.Attach(this);
        intimacyNotification.Ask(() => Sign.Red(TappingEventInstance is { CanLevelUpIntimacy: true }));
        rewardsNotification.Ask(() => Sign.Red(TappingEventInstance is { UnlcaimedRewardsCount: > 0 }));
        cheerArea.Pressed += OnTapGetPleasure;
    }

    void ShowContent(TappingEventInstance show)
    {
        Enter();
        foreach (var window in new UIView[] { rewardsWindow, intimacyLevelsWindow, refillStamina, tappingEventStore }) window.Hide();
        titleText.SetLocalize(show.GetID());
        timeLeft.Setup(show.Timer!);
        Refresh();
        if (show.GalleryItem is { } act) AddressablesController.Instance.GetPrefab(act.AssetPath, ShowStage);
    }

    /// <summary>The player may have gone again before it is there.</summary>
    void ShowStage(SceneObject? template)
    {
        if (!IsAlive || !IsOpen) return;
        ClearStage();
        if (template == null || TappingEventInstance?.GalleryItem is not { } act)
        {
            Log.Error($"[TappingEventPanel] There is no {(template == null ? "stage" : "show")} after loading.");
            return;
        }
        animatedObject = template.Copy(stage.Object);
        animatedObject.Transform.LocalPosition = new Vector3(act.Position, 0);
        emptyStage.SetActive(false);
        Stage?.SetTrigger(act.IdleTrigger);
        ShowJoy();
    }

    void ShowJoy()
    {
        if (animatedObject?.First<LightShow>() is { } artist) artist.IsOver = TappingEventInstance is { IsPleasureLevelMaxed: true };
    }

    void ClearStage()
    {
        emptyStage.SetActive(true);
        animatedObject?.Destroy();
        animatedObject = null;
    }

    [ObserverMethod]
    protected override void OnShowMainScreen()
    {
        base.OnShowMainScreen();
        // She is still seen while the theatre fades.
        ClearStage();
    }

    void Refresh()
    {
        if (TappingEventInstance is not { } show) return;
        var (act, cap, isOver) = (show.CurrentPleasureLevel, show.CurrentPleasureLevel.StaminaCap, show.IsPleasureLevelMaxed);
        staminaText.Text = Of(show.Stamina, cap);
        if (!isOver && show.Stamina < cap && show.StaminaTimer is { } next) staminaTime.Setup(next);
        else staminaTime.Hide();
        intimacyLevelText.Text = Of(show.IntimacyLevel + 1, show.TappingEvent.IntimacyLevelsCount);
        if (show.UnlcaimedRewardsCount > 0) rewardsText.SetLocalize("MissionsReady", $"{show.UnlcaimedRewardsCount}");
        else rewardsText.SetLocalize("StageRewardsNote");

        actText.SetLocalize(() => isOver ? LocalizationRepository.GetText("StageAllPlayed") : LocalizationRepository.GetText("StageActName", act.GetID(), LocalizationRepository.GetText(act.GalleryItemId)));
        pleasureFiller.Value = isOver ? 1 : (float)show.Pleasure / act.NeededToLevel;
        pleasureFiller.Fill!.Object.Require<Image>().LoadSprite(isOver ? "progress-fill-done" : "progress-fill");
        pleasureText.Text = isOver ? "" : Of(show.Pleasure, act.NeededToLevel);
        if (show.CanSpendStamina) pleasurePerTapText.SetLocalize("PleasurePerTap", $"{show.CurrentIntimacyLevel.PleasureGainedPerClick}");
        else pleasurePerTapText.SetLocalize("StageOutOfBreath");
        var clap = show.CurrentIntimacyLevel.StaminaUsedPerClick;
        spendAllText.SetLocalize("StageWithAll", $"{show.Stamina / clap * clap}");
        thanksText.SetLocalize(show.UnlcaimedRewardsCount > 0 ? "StageThanksNote" : "StageThanksGallery");

        spendAllStamina.SetActive(show.CanSpendStamina && act.LevelNumber > 1);
        foreach (var during in new[] { refillStaminaButton, storeButton, actPicture, prompt }) during.SetActive(!isOver);
        foreach (var after in new[] { thanks, allDone }) after.SetActive(isOver);
        ShowJoy();
    }

    static string Of(long held, long most) => string.Create(CultureInfo.InvariantCulture, $"{held}/{most}");

    // ---- clapping

    void OnTapGetPleasure(Vector2? place)
    {
        if (TappingEventInstance is not { IsPleasureLevelMaxed: false } show) return;
        if (show.CanSpendStamina) Cheer(show, show.AddPleasure, place is { } pointer ? stage.FromScreen(pointer) : frontRow);
        else Refuse();
    }

    /// <summary>Once for a row of quick taps.</summary>
    void Refuse()
    {
        if (refusal is { IsActive: true }) return;
        refusal = prompt.Transform.PunchScale(new Vector3(0.06f), 0.4f, 4);
        SoundController.Instance.PlaySound("NotEnough");
    }

    void OnTapSpendAllStamina()
    {
        if (TappingEventInstance is { } show) Cheer(show, show.SpendAllStamina, frontRow);
    }

    void Cheer(TappingEventInstance show, Action cheer, Vector2 place)
    {
        var before = Total(show);
        cheer();
        if (Total(show) > before) NSCopperKettle.Base.View.GetOrCreateItem(note, notes).Show(Total(show) - before, place);
    }

    /// <summary>The applause of the whole evening.</summary>
    static long Total(TappingEventInstance show) => show.Pleasure + show.TappingEvent.PleasureLevels.Take(show.PleasureLevel).Sum(act => act.NeededToLevel);

    [ObserverMethod]
    void OnPleasureIncreased()
    {
        Refresh();
        if (TappingEventInstance?.GalleryItem is { } act) Stage?.SetTrigger(act.TapTrigger);
    }

    [ObserverMethod]
    void OnPleasureLevelUp()
    {
        Refresh();
        if (!IsOpen || TappingEventInstance is not { } show) return;
        SoundController.Instance.PlaySound($"StageApplause{Math.Clamp(show.PleasureLevel, 1, 4)}");
        confetti.Play();
        if (!show.IsEventCompleted) After(Pause, () => Stage?.SetTrigger(show.GalleryItem!.IdleTrigger));
    }

    [ObserverMethod] void OnStaminaIncreased() => Refresh();
    [ObserverMethod] void OnIntimacyIncreased(TappingEventInstance instance) => Refresh();
    [ObserverMethod] void OnClaimIntimacyLevel(IntimacyLevel level) => Refresh();
    [ObserverMethod] void OnClaimPleasureLevelRewards() => Refresh();
    [ObserverMethod] void OnTappingEventCompleted() => Refresh();

    [ObserverMethod]
    void OnRefillStamina()
    {
        refillStamina.Hide();
        SoundController.Instance.PlaySound("EnergyBarFill");
        Refresh();
    }

    [ObserverMethod]
    void OnTappingEventFinish(TappingEventInstance instance)
    {
        if (!IsOpen) return;
        OnTapClose();
        TellEnd();
    }

    static void TellEnd() => UIController.Instance.OpenInfoTextWindow("FairOver", "StageOver");

    void OnTapEventRewards() => rewardsWindow.Show();
    void OnTapIntimacyLevel() => intimacyLevelsWindow.Show();
    void OnTapBuyStamina() => refillStamina.Show();
    void OnTapTappingEventStore() => tappingEventStore.Show();
}
