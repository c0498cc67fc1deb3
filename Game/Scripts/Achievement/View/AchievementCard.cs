namespace NSAchievement.View;

using System.Globalization;
using NSAchievement.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;

/// <summary>A chain at the tier that is to be reached next.</summary>
public sealed class AchievementCard : UIView
{
    const float Faded = 0.6f;

    [Authored] AchievementMedal medal;
    [Authored] Label titleText, descriptionText, progressText;
    [Authored] Image progressFill;
    [Authored] ImageText reward;
    [Authored] SceneObject frame, line, progressRoot, claimButton, checkmark;
    [Authored] OpacityGroup fading;
    AchievementChain chain = null!;

    static AchievementController Achievements => AchievementController.Instance;

    public void Setup(AchievementChain shown)
    {
        chain = shown;
        Object.Name = chain.Id;
        var current = Achievements.GetCurrentTier(chain);
        var isClaimable = Achievements.IsClaimable(chain);
        var tier = current ?? chain.LastTier;
        medal.Setup(tier);
        titleText.SetLocalize(tier.NameKey);
        frame.SetActive(isClaimable);
        line.SetActive(!isClaimable);
        claimButton.SetActive(isClaimable);
        checkmark.SetActive(current == null);
        progressRoot.SetActive(current != null);
        fading.Alpha = current == null ? Faded : 1;
        if (current == null)
        {
            descriptionText.SetLocalize("Achievement_Complete");
            reward.Hide();
            return;
        }
        descriptionText.SetLocalize(() => Describe(current));
        var target = Achievements.GetTarget(current);
        var value = Math.Min(Achievements.GetStat(chain.Stat), target);
        progressFill.FillAmount = target > 0 ? (float)value / target : 1;
        progressFill.LoadSprite(isClaimable ? "progress-fill-done" : "progress-fill");
        progressText.Text = $"{NumberFormatter.ToFormattedString(value)}/{NumberFormatter.ToFormattedString(target)}";
        progressText.Color = Theme.Current.Colour(isClaimable ? "leaf-text" : "ink-soft");
        if (current.Rewards is [var first, ..]) reward.Setup($"x{first.GetRewardAmount()}", first.CardSpriteId);
        else reward.Hide();
    }

    static string Describe(Achievement tier)
    {
        var target = tier.target == Achievement.TargetAll
            ? LocalizationRepository.GetText("Achievement_All") : Achievements.GetTarget(tier).ToString("N0", CultureInfo.InvariantCulture);
        return LocalizationRepository.GetText(tier.DescriptionKey, $"<color=#2C6B3A><b>{target}</b></color>");
    }

    void OnTapClaim()
    {
        if (Achievements.Claim(chain)) SoundController.Instance.PlaySound("Achievement");
    }
}

/// <summary>Finer metal for every tier, and what it is for.</summary>
public sealed class AchievementMedal : UIView
{
    const int Medals = 5;

    [Authored] Image ribbon, icon;

    public void Setup(Achievement tier)
    {
        ribbon.LoadSprite($"GameTask/medal-{Math.Clamp(tier.tier, 1, Medals)}");
        icon.LoadSprite(tier.iconId);
    }
}
