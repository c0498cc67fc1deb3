namespace NSDateEvent.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSDateEvent.Model;
using NSReward.Model;

/// <summary>What one level brings.</summary>
public sealed class DateEventRewardCard : UIView
{
    [Authored] Image face;
    [Authored] Label levelText;
    [Authored] ImageText rewardCard;
    [Authored] SceneObject collectButton, claimed, step;
    readonly List<ImageText> rewards = [];
    DateEventLevel level = null!;

    /// <param name="isLast">The bar ends with it.</param>
    public void Setup(DateEventLevel level, bool isLast)
    {
        this.level = level;
        step.SetActive(!isLast);
        levelText.Text = $"{level.LevelNumber + 1}.";
        Fill(rewardCard, rewards, level.Rewards.OfType<Reward>(), (view, reward) => view.Setup($"{reward.GetRewardAmount()}", reward.CardSpriteId));
        ShowState();
    }

    void ShowState()
    {
        var guests = DateEventController.Instance.DateEventHolder.ActiveDateEvent!;
        var (isReached, isClaimed) = (guests.LevelPoints >= level.NeededToLevel, guests.IsDateLevelRewardsClaimed(level));
        collectButton.SetActive(isReached && !isClaimed);
        claimed.SetActive(isClaimed);
        face.Sprite = Sprites.Find(isReached && !isClaimed ? "card-gold" : "card");
    }

    void OnTapClaim()
    {
        SoundController.Instance.PlaySound("TaskDone");
        DateEventController.Instance.ClaimDateEventLevelRewards(level);
        ShowState();
    }
}
