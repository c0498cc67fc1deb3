namespace NSChainOffer.View;

using NSChainOffer.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSDaily;
using NSIAP;
using NSLocalization.View;
using NSReward.Model;

/// <summary>A chain with all its steps. Asked for another one while it is open, it shows that instead.</summary>
public sealed class ChainOfferPanel : UIView
{
    [Authored] SceneObject content;
    [Authored] Image backgroundImage;
    [Authored] CharacterPrefabHolder person;
    [Authored] LocalizedLabelView localizedLabel;
    [Authored] TimerTextView timerText;
    [Authored] ChainOfferStepView stepPrefab;
    [Authored] ScrollView scrollRect;
    [Authored] Toggle checkMark;
    readonly List<ChainOfferStepView> steps = [];
    readonly List<LocalizedLabelView> localizedLabels = [];
    ChainOfferModel? currentModel;
    Action? onClosed;
    bool queued;

    static ChainOfferController Chains => ChainOfferController.Instance;

    protected override void WhenCreated()
    {
        Chains.Attach(this);
        DailyController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnOpenChainOfferPanel(ChainOfferModel model, Action? onClosedCallback)
    {
        onClosed += onClosedCallback;
        currentModel = model;
        if (content.ActiveSelf) Setup(model, scrollToCurrent: true);
        else if (!queued)
        {
            queued = true;
            PopupController.Instance.ShowPopupWindow(this, Open);
        }
    }

    /// <summary>It waits for its turn, then lets others pass at once: what a step brings is shown over it.</summary>
    void Open()
    {
        queued = false;
        content.SetActive(true);
        Setup(currentModel!, scrollToCurrent: true);
        PopupController.Instance.ClosePopupWindow(this);
    }

    void Setup(ChainOfferModel model, bool scrollToCurrent)
    {
        currentModel = model;
        ShowCheckMark();
        if (model.BackgroundImage.Length > 0) backgroundImage.LoadSprite(model.BackgroundImage);
        if (scrollToCurrent) person.Setup(model.IconCharacter.Length > 0 ? model.IconCharacter + "_UI" : "Marlo_UI");
        Fill(localizedLabel, localizedLabels, model.Localizations, (view, label) => view.Setup(label));
        if (model.AvailableUntilDate > TimeSpan.Zero) timerText.Setup(Timer.For(model.AvailableUntilDate));
        Fill(stepPrefab, steps, Enumerable.Range(0, model.StepCount), (card, i) => SetupStep(card, model, i));
        if (scrollToCurrent && Chains.ChainOfferHolder.CurrentStepIndex(model) is > 0 and var current) After(0, () => scrollRect.Show(steps[current].Rect));
    }

    void ShowCheckMark() => checkMark.SetWithoutNotify(Chains.ChainOfferHolder.IsExcludedForDay(currentModel!.GetID()));

    [ObserverMethod]
    void OnNewDayStarted()
    {
        if (content.ActiveSelf) ShowCheckMark();
    }

    void SetupStep(ChainOfferStepView card, ChainOfferModel model, int i)
    {
        var (step, holder) = (model.Steps[i], Chains.ChainOfferHolder);
        // Whoever looks at a trail as it ends can still buy the next step.
        var state = holder.IsStepDone(model, i) ? ChainOfferStepView.StepState.Done
            : holder.IsStepAvailable(model, i) || (step.IsPaid && i == holder.CurrentStepIndex(model)) ? ChainOfferStepView.StepState.Available
            : ChainOfferStepView.StepState.Locked;
        if (step.IsPaid) card.Setup(step, i, state, () => step.Offer?.LocalizedPrice ?? "", () => Buy(step));
        else card.Setup(step, i, state, () => LocalizationRepository.GetText("Free"), () => Chains.ClaimFreeStep(model, i));
    }

    void Buy(ChainOfferStep step)
    {
        if (step.Offer is { } offer)
            IAPController.Instance.StartBuyOffer(offer, new Topic(step.Rewards.FirstOrDefault()?.GetSpriteId() ?? "") { Name = string.Join(", ", step.Rewards.Select(PrizeName.WithAmount)) });
        else Log.Error($"[ChainOffer] Offer '{step.OfferId}' of chain '{currentModel?.GetID()}' not found in OfferRepository.");
    }

    [ObserverMethod]
    void OnChainOfferChanged(ChainOfferModel model)
    {
        if (content.ActiveSelf && currentModel?.GetID() == model.GetID()) Setup(model, scrollToCurrent: false);
    }

    void OnTapToggleDontShowToday() => Chains.ChainOfferHolder.ToggleExcludedForDay(currentModel!.GetID());

    void OnTapClose()
    {
        if (!content.ActiveSelf) return;
        content.SetActive(false);
        var callbacks = onClosed;
        onClosed = null;
        callbacks?.Invoke();
    }
}
