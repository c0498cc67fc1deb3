namespace NSIAP.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCraft;
using NSCraft.Model;
using NSCraft.Save;
using NSIAP.Model;
using NSReward.Model;

/// <summary>One thing of an offer. Held, it says what it is. A blueprint tells its tier, and more when it is tapped.</summary>
public sealed class CollectionOfferRewardView : UIView
{
    [Authored] Image background, icon;
    [Authored] Label amountText, tierText;
    [Authored] SceneObject amount, tier, blueprintInfo;
    [Authored] TooltipItem tooltipItem;
    [Authored] Sprite defaultBackground;
    /// <summary>How much of the place the picture fills.</summary>
    [Authored] float iconPart = 0.72f;
    [Authored, Optional] List<RewardBackground> rewardBackgrounds = [];
    BlueprintReward? blueprint;

    Blueprint? Blueprint => blueprint == null ? null : BlueprintRepository.Instance.GetByID(blueprint.BlueprintId);

    /// <param name="isTaken">The player has it already.</param>
    public void Setup(Reward reward, bool isTaken = false)
    {
        Show();
        blueprint = reward as BlueprintReward;
        icon.LoadSprite(reward.GetSpriteId());
        icon.Material = !isTaken && reward.IsSpare ? MaterialRepository.GetGrayscaleMaterial() : null;
        tooltipItem.Ask(() => (isTaken ? null : reward.WhySpare) ?? PrizeName.Of(reward));
        var key = reward is CurrencyReward ? reward.GetSpriteId() : reward.GetType().Name;
        background.Sprite = rewardBackgrounds.Find(row => row.rewardKey == key)?.sprite ?? defaultBackground;
        var held = reward.GetRewardAmount();
        amount.SetActive(held > 1);
        amountText.Text = reward is CurrencyReward or CrystalReward or GoldReward ? $"{held}" : $"x{held}";
        tier.SetActive(Blueprint != null);
        blueprintInfo.SetActive(Blueprint != null);
        if (Blueprint is { } row) tierText.Text = $"{row.Tier}";
    }

    public void SetSize(float size)
    {
        Rect.SetSize(new Vector2(size));
        icon.Rect.SetSize(new Vector2(size * iconPart));
    }

    void OnTap()
    {
        if (Blueprint is { } row) CraftController.Instance.ShowBlueprintInfoPanel(new CraftedItem(row, BlueprintQualityRepository.Instance.BasicQuality));
    }
}
