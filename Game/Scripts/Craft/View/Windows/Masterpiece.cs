namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCraft.Save;

/// <summary>A piece of better quality is shown before it goes into the store. Crystals make it finer still.</summary>
public sealed class Masterpiece : PopupView
{
    [Authored] QualityFrame picture;
    [Authored] Image rays, qualityBadge, nextBadge;
    [Authored] Label itemName, itemRarity, nextRarity, valueText, powerText;
    [Authored] SceneObject next;
    [Authored] CurrencyView upgradeButton;
    [Authored] Button collectButton;
    [Authored] Animator show;
    [Authored] Particles sparks;
    CraftedItem? craftedItem;
    CraftedItemView? craftedItemView;
    bool isUpgrading;

    protected override void WhenCreated() => CraftController.Instance.Attach(this);

    /// <summary>Only what became of the piece on show takes its place; others wait.</summary>
    [ObserverMethod]
    void OnMasterpieceCrafted(CraftedItem item, CraftedItemView? view)
    {
        if (IsOpen && (isUpgrading || ReferenceEquals(item, craftedItem))) Setup(item, view);
        else Open(() => Setup(item, view));
    }

    void Setup(CraftedItem item, CraftedItemView? view)
    {
        (craftedItem, craftedItemView) = (item, view);
        picture.Setup(item);
        rays.Color = ColorRepository.Of(item.Quality);
        qualityBadge.LoadSprite(item.Quality);
        itemName.SetLocalize(item.Id);
        itemRarity.SetLocalize(item.Quality);
        itemRarity.Color = ColorRepository.Of(item.Quality + " Text");
        valueText.Text = item.Gold.StringValue;
        powerText.Text = ((long)item.Power).ToFormattedString();
        var better = BlueprintQualityRepository.Instance.GetNextQuality(item.BlueprintQuality);
        next.SetActive(better != null);
        if (better == null) upgradeButton.Hide();
        else
        {
            nextBadge.LoadSprite(better.GetID());
            nextRarity.SetLocalize(better.GetID());
            nextRarity.Color = ColorRepository.Of(better.GetID() + " Text");
            upgradeButton.SetupMissingColor(item.UpgradePrice);
            upgradeButton.Object.Find("caption")!.Require<Label>().SetLocalize("UpgradeMasterpieceButton", better.GetID());
        }
        show.Replay();
        sparks.Play();
        SoundController.Instance.PlaySound("Masterpiece");
    }

    public void SetCollectButtonInteractable(bool interactable) => collectButton.Interactable = interactable;

    void OnTapUpgrade()
    {
        isUpgrading = true;
        CraftController.Instance.BuyCraftedItemUpgrade(craftedItem!, craftedItemView);
        isUpgrading = false;
    }

    /// <summary>Closing may already show the next one here.</summary>
    protected override void OnTapClose()
    {
        var (item, view) = (craftedItem!, craftedItemView);
        base.OnTapClose();
        CraftController.Instance.PickupMasterpiece(item, view);
    }
}
