namespace NSSeasonPass.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSReward.Model;
using NSSeasonPass.Model;
using NSSeasonPass.Save;

/// <summary>One level: a column with its free rewards, those for patrons, and the golden ones.</summary>
public sealed class SeasonPassLevelCard : UIView
{
    [Authored] SeasonPassLevelReward free, subscription, premium;
    [Authored] Label levelText;
    [Authored, Optional] SceneObject? levelReached, highlight, shade;
    SeasonPassLevel level = null!;

    public void Setup(SeasonPassLevel row, SeasonPassInstance season)
    {
        level = row;
        Object.Name = $"Level{row.level}";
        levelText.Text = $"{row.level}";
        shade?.SetActive(row.level % 2 == 0);
        free.Setup(row.FreeRewards);
        subscription.Setup(row.SubscriptionRewards);
        premium.Setup(row.PremiumRewards);
        UpdateCard(season);
    }

    public void UpdateCard(SeasonPassInstance season)
    {
        var isReached = season.Tokens >= level.NeededToLevel;
        levelReached?.SetActive(isReached);
        highlight?.SetActive(season.CurrentSeasonPassLevel == level);
        free.Show(StateOf(season.ClaimedFreeLevels));
        subscription.Show(SeasonPassInstance.IsPatron ? StateOf(season.ClaimedSubscriptionLevels) : RewardState.Locked);
        premium.Show(season.Premium ? StateOf(season.ClaimedPremiumLevels) : RewardState.Locked);

        RewardState StateOf(int claimed) => claimed >= level.level ? RewardState.Claimed : isReached ? RewardState.Ready : RewardState.Ahead;
    }
}

public enum RewardState { Ahead, Ready, Claimed, Locked }

/// <summary>What a level pays on one track. A tap on any that is ready collects all that are.</summary>
public sealed class SeasonPassLevelReward : UIView
{
    const float ClaimedOpacity = 0.4f, LockedOpacity = 0.55f;

    [Authored] ImageText reward;
    [Authored] SceneObject readyToClaim, claimed;
    [Authored] OpacityGroup fading;
    [Authored] Button button;
    readonly List<ImageText> rewards = [];

    public void Setup(List<Reward> all) => Fill(reward, rewards, all, (widget, given) => widget.Setup($"x{given.GetRewardAmount()}", given.CardSpriteId));

    public void Show(RewardState state)
    {
        readyToClaim.SetActive(state == RewardState.Ready);
        claimed.SetActive(state == RewardState.Claimed);
        button.Interactable = state == RewardState.Ready;
        fading.Alpha = state switch { RewardState.Claimed => ClaimedOpacity, RewardState.Locked => LockedOpacity, _ => 1 };
    }

    void OnTapClaim() => SeasonPassController.Instance.ClaimSeasonPassLevels();
}
