namespace NSTappingEvent.View;

using System.Globalization;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSGallery;
using NSGallery.View;
using NSReward.Model;
using NSTappingEvent.Model;
using NSTappingEvent.Save;

/// <summary>An act, its picture, and what it brings.</summary>
public sealed class TappingEventRewardCard : UIView
{
    [Authored] Image ground;
    [Authored] Label levelText, nameText, progressText, laterText;
    [Authored] GalleryPicture picture;
    [Authored] ImageText rewardCard;
    [Authored] OpacityGroup rewards;
    [Authored] Slider filler;
    [Authored] SceneObject collectButton, claimed, progress, shade;
    readonly List<ImageText> rewardCards = [];
    PleasureLevel pleasureLevel = null!;

    public void Setup(PleasureLevel pleasureLevel, TappingEventInstance instance)
    {
        this.pleasureLevel = pleasureLevel;
        Show();
        levelText.SetLocalize("StageAct", pleasureLevel.GetID());
        nameText.SetLocalize(pleasureLevel.GalleryItemId);
        picture.Setup(GalleryItemRepository.Instance.GetByID(pleasureLevel.GalleryItemId)?.ThumbnailPath);
        Fill(rewardCard, rewardCards, instance.GetPleasureLevelRewards(pleasureLevel), ShowReward);
        UpdateButtons(instance);
    }

    static void ShowReward(ImageText line, Reward reward)
    {
        if (reward is TappingEventAnimation) line.Setup(reward.GetLocalizedName, "photo");
        else line.Setup(reward.GetRewardAmount().ToString(CultureInfo.InvariantCulture), reward.CardSpriteId);
    }

    public void UpdateButtons(TappingEventInstance instance)
    {
        var (isDone, isPaid) = (instance.CanPleasureLevelClaim(pleasureLevel), instance.IsPleasureLevelClaimed(pleasureLevel));
        var isPlaying = !isDone && instance.CurrentPleasureLevel == pleasureLevel;
        collectButton.SetActive(isDone && !isPaid);
        claimed.SetActive(isPaid);
        progress.SetActive(isPlaying);
        shade.SetActive(!isDone);
        laterText.Object.SetActive(!isDone && !isPlaying);
        rewards.Alpha = isPaid ? 0.55f : 1;
        ground.LoadSprite(isDone && !isPaid ? "card-gold" : isDone || isPlaying ? "card" : "card-locked");
        laterText.SetLocalize("StageAfterAct", $"{pleasureLevel.LevelNumber - 1}");
        progressText.SetLocalize("StageApplause", $"{instance.Pleasure}", $"{pleasureLevel.NeededToLevel}");
        filler.Value = (float)instance.Pleasure / pleasureLevel.NeededToLevel;
    }

    void OnTapClaim()
    {
        SoundController.Instance.PlaySound("TaskDone");
        TappingEventController.Instance.ClaimPleasureLevelRewards(pleasureLevel);
        UpdateButtons(TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent!);
    }
}
