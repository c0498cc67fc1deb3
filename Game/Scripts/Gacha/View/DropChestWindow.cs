/*
 * Opens on the controller's call with the chest of one banner, and closes when that banner is
 * finished. Attaching in WhenCreated lets the observer methods hear the controller; shown links
 * the two.
 */
namespace NSGacha.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSGacha.Model;
using NSGacha.Save;

/// <summary>What may be in the chest of a banner, and how full it is.</summary>
public sealed class DropChestWindow : UIView
{
    [Authored] SceneObject content;
    [Authored] Label fillText, countText;
    [Authored] Slider fill;
    [Authored] ChanceCard chanceCard;
    readonly List<ChanceCard> cards = [];
    BannerInstance? shown;

    protected override void WhenCreated() => GachaController.Instance.Attach(this);

    [ObserverMethod]
    void OnShowDropChestWindow(BannerInstance instance)
    {
        content.SetActive(true);
        shown = instance;
        var needed = instance.Banner!.NeededForChest;
        fillText.SetLocalize("WishesFillChest", needed.ToFormattedString());
        countText.Text = $"{instance.RollCount}/{needed}";
        // The cast comes before the division: 3 of 10 fills 0.3, where whole numbers would give 0.
        fill.Value = (float)instance.RollCount / needed;
        // All are hidden first, or a chest with fewer rewards would still show cards of the one
        // before.
        foreach (var card in cards) card.Hide();
        foreach (var (reward, part) in WishChances.Of(instance.Banner.ChestRewards)) GetOrCreateItem(chanceCard, cards).Setup(reward, part);
    }

    [ObserverMethod]
    void OnBannerFinished(BannerInstance banner)
    {
        // Another banner's end leaves the window open.
        if (banner == shown) content.SetActive(false);
    }
}
