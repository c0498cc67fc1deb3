namespace NSChainOffer.View;

using NSChainOffer.Model;
using NSCopperKettle.Base;
using NSIAP.View;

/// <summary>One step of a chain: golden when it is done, grey until it is its turn.</summary>
public sealed class ChainOfferStepView : UIView
{
    public enum StepState { Locked, Available, Done }

    [Authored] Image cardBackground, arrow;
    [Authored] RewardLine rewards;
    [Authored] Button actionButton;
    [Authored] Label actionLabel;
    [Authored] SceneObject currencyIcon, lockedIcon, claimedState;
    Action? onAction;

    public void Setup(ChainOfferStep step, int stepIndex, StepState state, Func<string> label, Action onAction)
    {
        this.onAction = state == StepState.Available ? onAction : null;
        rewards.Setup(step.Rewards);
        cardBackground.LoadSprite(state switch { StepState.Done => "card-gold", StepState.Available => "card-selected", _ => "card-locked" });
        arrow.Object.SetActive(stepIndex > 0);
        arrow.LoadSprite(state == StepState.Locked ? "chain-next" : "chain-next-open");
        claimedState.SetActive(state == StepState.Done);
        lockedIcon.SetActive(state == StepState.Locked);
        currencyIcon.SetActive(step.IsPaid);
        actionLabel.SetLocalize(label);
        actionButton.Object.SetActive(state != StepState.Done);
        actionButton.Interactable = state == StepState.Available;
    }

    void OnActionClicked() => onAction?.Invoke();
}
