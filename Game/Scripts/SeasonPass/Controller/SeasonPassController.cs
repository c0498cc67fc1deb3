namespace NSSeasonPass;

using NSCopperKettle.Base;

public sealed class SeasonPassController : MonoController<SeasonPassController>
{
    public void BuySeasonPass() => NotifyAll("OnBuySeasonPass");
}
