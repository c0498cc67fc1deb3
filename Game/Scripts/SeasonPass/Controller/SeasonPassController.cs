namespace NSSeasonPass;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSSeasonPass.Save;

public sealed class SeasonPassController : MonoController<SeasonPassController>
{
    public SeasonPassHolder SeasonPassHolder => Profile.Instance.ProfileData!.SeasonPassHolder;

    public void OpenSeasonPassPanel() => NotifyAll("OnOpenSeasonPassPanel");
    public void ClaimSeasonPassLevels() { }
    public void BuySeasonPass() => NotifyAll("OnBuySeasonPass");
    public void BuySeasonPassLevels(Crystal crystalPrice, int buyToLevel) { }

    public void SeasonPassStart(SeasonPassInstance season) => NotifyAll("OnSeasonPassStart", season);
    public void SeasonPassFinish(SeasonPassInstance season) => NotifyAll("OnSeasonPassFinish");
    public void ClaimSeasonPassToken() => NotifyAll("OnClaimSeasonPassToken");
}
