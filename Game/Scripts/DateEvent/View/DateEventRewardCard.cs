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
    [Authored] SceneObject collectButton, claimed;
    readonly List<ImageText> rewards = [];
    DateEventLevel level = null!;

    public void Setup(DateEventLevel level)
    {
        this.level = level;
        levelText.Text = $"{level.LevelNumber + 1}.";
        Fill(rewardCard, rewards, level.Rewards.OfType<Reward>(), (view, reward) => view.Setup($"{reward.GetRewardAmount()}", reward.GetSpriteId()));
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
