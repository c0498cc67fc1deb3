/*
 * Lists a banner's chances twice, as a bar of groups and as single cards, and names the rewards
 * that it promises. The controller's call fills the window from WishChances, and the end of the
 * same banner closes it. Bars and cards are kept in lists and used again.
 */
namespace NSGacha.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSGacha.Model;
using NSGacha.Save;
using NSReward.Model;

/// <summary>How likely everything is that a banner gives, and what it promises.</summary>
public sealed class DropRateWindow : UIView
{
    [Authored] SceneObject content, promise;
    [Authored] ChanceGroup chanceGroup;
    [Authored] ChanceCard chanceCard;
    [Authored] Label promiseText;
    readonly List<ChanceGroup> groups = [];
    readonly List<ChanceCard> cards = [];
    BannerInstance? shown;

    protected override void WhenCreated() => GachaController.Instance.Attach(this);

    [ObserverMethod]
    void OnShowDropRateWindow(BannerInstance instance)
    {
        content.SetActive(true);
        shown = instance;
        var banner = instance.Banner!;
        var chances = WishChances.Of(banner);
        foreach (var group in groups) group.Hide();
        foreach (var card in cards) card.Hide();
        // A bar is as long as the chances of its group together: parts of 0.02 and 0.03 give 0.05.
        foreach (var group in chances.GroupBy(chance => chance.Group)) GetOrCreateItem(chanceGroup, groups).Setup(group.Key, group.Sum(chance => chance.Part));
        foreach (var chance in chances) GetOrCreateItem(chanceCard, cards).Setup(chance.Reward, chance.Part);
        var promised = chances.FindAll(chance => banner.IsPromised(chance.Reward)).ConvertAll(chance => Property.CreateInstance<Reward>(chance.Reward)!);
        promise.SetActive(promised.Count > 0);
        // Names are looked up and joined when the label asks for its text, not beforehand.
        // Distinct drops a name that several promised rewards share.
        promiseText.SetLocalize(() => LocalizationRepository.GetText("ChancesPromise", Either(promised.Select(reward => reward.GetLocalizedName()).Distinct())));
    }

    [ObserverMethod]
    void OnBannerFinished(BannerInstance banner)
    {
        if (banner == shown) content.SetActive(false);
    }

    /// <summary>
    /// Joins from the left: three names become Or(Or(A, B), C). One name stays as it is, and none
    /// gives an empty text.
    /// </summary>
    static string Either(IEnumerable<string> names) =>
        names.Aggregate("", (before, name) => before.Length == 0 ? name : LocalizationRepository.GetText("Or", before, name));
}
