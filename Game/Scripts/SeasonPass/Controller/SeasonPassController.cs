namespace NSSeasonPass;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class SeasonPassController : MonoController<SeasonPassController>
{
    public void BuySeasonPass() => NotifyAll("OnBuySeasonPass");
}
