namespace NSGameEvent.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSGameEvent.Model;
using NSReward.Model;

/// <summary>A stop on the road, and what waits there.</summary>
public sealed class GameEventRewardCard : UIView
{
    const double LockOpens = 2;

    [Authored] Image ground, icon;
    [Authored] Label pointsText, rewardAmountText, rewardDescriptionText, earnedText;
    [Authored] SceneObject held, blueprintBackground, lockIcon, crown, collectedCheckmark, collect, glow;
    [Authored] Animator lockAnimator;
    GameEventReward reward = null!;

    public bool IsReady { get; private set; }

    protected override void WhenCreated() => GameEventController.Instance.Attach(this);

    public void Setup(GameEventReward reward)
    {
        this.reward = reward;
        Show();
        if (GameEventController.Instance.GameEventHolder.GameEventInstance is not { } road) return;
        var prize = reward.Reward;
        var (isReached, isTaken, isLocked) = (road.Points >= reward.needed, road.IsRewardClaimed(reward.GetID()), reward.premium && !road.IsPremium);
        IsReady = isReached && !isTaken && !isLocked;

        pointsText.Text = reward.needed.ToFormattedString();
        rewardDescriptionText.SetLocalize(reward.rewardDescription);
        rewardDescriptionText.Color = earnedText.Color = Theme.Current.Colour(reward.premium ? "cream" : "ink");
        held.SetActive(prize.GetRewardAmount() > 1);
        rewardAmountText.Text = $"x{prize.GetRewardAmount().ToFormattedString()}";
        icon.LoadSprite(prize.CardSpriteId);
        icon.Color = icon.Color.WithAlpha(isTaken ? 0.5f : 1);
        blueprintBackground.SetActive(prize is BlueprintReward);
        ground.LoadSprite(reward.premium ? "card-premium" : IsReady ? "card-gold" : "card");
        crown.SetActive(reward.premium);
        lockIcon.SetActive(isLocked);
        earnedText.Object.SetActive(isLocked && isReached);
        collectedCheckmark.SetActive(isTaken);
        collect.SetActive(IsReady);
        glow.SetActive(IsReady);
    }

    bool IsShown => Object.Active && reward != null;

    [ObserverMethod]
    void OnAddEventPoints()
    {
        if (IsShown) Setup(reward);
    }

    [ObserverMethod]
    void OnGameEventClaimReward(GameEventReward claimed)
    {
        if (IsShown && claimed == reward) Setup(reward);
    }

    /// <summary>The lock springs open before it goes.</summary>
    [ObserverMethod]
    void OnGameEventBuyPremium()
    {
        if (!IsShown || !reward.premium) return;
        lockAnimator.SetTrigger("Open");
        After(LockOpens, () => Setup(reward));
    }

    void OnTapClaim()
    {
        GameEventController.Instance.ClaimReward(reward);
        SoundController.Instance.PlaySound("RoadTreat");
    }
}
