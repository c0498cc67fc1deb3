namespace NSChainOffer.View;

using NSChainOffer.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSIAP.Model;
using NSIAP.View;
using NSServer;

/// <summary>One step of a chain: golden when it is done, grey until it is its turn.</summary>
public sealed class ChainOfferStepView : UIView
{
    public enum StepState { Locked, Available, Done }

    [Authored] Image cardBackground, arrow;
    [Authored] RewardLine rewards;
    [Authored] Button actionButton;
    [Authored] Label actionLabel;
    [Authored] SceneObject currencyIcon, lockedIcon, claimedState, freeButtonGlow;
    Action? onAction;
    Offer? offer;
    Func<string> label = () => "";
    bool isAvailable, isOnItsWay;

    public void Setup(ChainOfferStep step, int stepIndex, StepState state, Func<string> label, Action onAction)
    {
        (offer, this.label, isAvailable) = (step.Offer, label, state == StepState.Available);
        this.onAction = isAvailable ? onAction : null;
        rewards.Setup(step.Rewards, areTaken: state == StepState.Done);
        cardBackground.LoadSprite(state switch { StepState.Done => "card-gold", StepState.Available => "card-selected", _ => "card-locked" });
        arrow.Object.SetActive(stepIndex > 0);
        arrow.LoadSprite(state == StepState.Locked ? "chain-next" : "chain-next-open");
        claimedState.SetActive(state == StepState.Done);
        lockedIcon.SetActive(state == StepState.Locked);
        freeButtonGlow.SetActive(isAvailable && !step.IsPaid);
        actionButton.Object.SetActive(state != StepState.Done);
        ShowPrice();
    }

    void ShowPrice()
    {
        isOnItsWay = IsOnItsWay;
        currencyIcon.SetActive(offer != null && !isOnItsWay);
        actionLabel.SetLocalize(() => isOnItsWay ? LocalizationRepository.GetText("OnItsWay") : label());
        actionButton.Interactable = isAvailable && !isOnItsWay;
    }

    bool IsOnItsWay => offer != null && Server.Instance.IsOnItsWay(offer);

    protected override void EachFrame()
    {
        if (IsOnItsWay != isOnItsWay) ShowPrice();
    }

    void OnActionClicked() => onAction?.Invoke();
}
