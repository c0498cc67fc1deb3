namespace NSGacha.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSGacha.Save;
using NSReward.Model;

/// <summary>The dot on the way to the wishes: one of them can be made.</summary>
public sealed class GachaNotification : UIView
{
    protected override void WhenCreated() => GameController.Instance.Attach(this);

    /// <summary>The last that a start tells: by now the banners are there.</summary>
    [ObserverMethod]
    void OnInitializeTuorial()
    {
        GameController.Instance.Detach(this);
        CurrenciesController.Instance.Attach(this);
        GachaController.Instance.Attach(this);
        Refresh();
    }

    static void Refresh() => BottomMenu.Instance.ShowDot("gacha", GachaController.Instance.GachaHolder.Banners.Exists(banner => banner.CanRoll));

    [ObserverMethod] void OnUpdateCurrency(Currency currency) => Refresh();
    [ObserverMethod] void OnFreeRollTimerCompleted(BannerInstance banner) => Refresh();
    [ObserverMethod] void OnFreeGachaRoll(List<Reward> rewards, BannerInstance banner) => Refresh();
    [ObserverMethod] void OnNewBannerRewardByDate(BannerInstance banner) => Refresh();
    [ObserverMethod] void OnBannerFinished(BannerInstance banner) => Refresh();
}
