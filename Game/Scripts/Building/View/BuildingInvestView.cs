namespace NSBuilding.View;

using NSBuilding.Save;
using NSCopperKettle.Base;
using NSCopperKettle.View;

/// <summary>How much is invested at once, up to the next level. A button that is held goes on by itself.</summary>
public sealed class BuildingInvestView : UIView
{
    [Authored] Image fillerTotal, fillerInvest;
    [Authored] Label fillerText;
    [Authored] CurrencyView investGoldPriceText, investCrystalPriceText;
    [Authored] float plusMinusButtonPressSpeed = 0.08f, plusMinusButtonPressSpeedDelay = 0.4f;
    BuildingInstance building = null!;
    int investTick = 1;

    public void Setup(BuildingInstance building)
    {
        this.building = building;
        // After several at once, a double click would invest one more.
        if (investTick > 1) Pointer.Renewed(Object);
        SetTick(1);
    }

    void SetTick(int count)
    {
        var (done, needed) = building.Progress;
        investTick = Math.Clamp(count, 1, Math.Max(1, needed - done));
        fillerTotal.FillAmount = (float)(done + investTick) / needed;
        fillerInvest.FillAmount = (float)done / needed;
        fillerText.Text = $"{done}(+{investTick})/{needed}";
        investGoldPriceText.SetupMissingColor(building.GetGoldPrice(investTick));
        investCrystalPriceText.SetupMissingColor(building.GetCrystalPrice(investTick));
    }

    void Add() => SetTick(investTick + 1);
    void Subtract() => SetTick(investTick - 1);

    void OnPressPlus() => Hold(Add);
    void OnPressMinus() => Hold(Subtract);

    void Hold(Action step)
    {
        OnTapCancelInvoke();
        step();
        Repeat(plusMinusButtonPressSpeedDelay, plusMinusButtonPressSpeed, step);
    }

    void OnTapCancelInvoke()
    {
        CancelCall(Add);
        CancelCall(Subtract);
    }

    protected override void WhenDisabled() => OnTapCancelInvoke();

    void OnTapGold() => BuildingController.Instance.InvestInBuilding(building, investTick, building.GetGoldPrice(investTick));
    void OnTapCrystals() => BuildingController.Instance.InvestInBuilding(building, investTick, building.GetCrystalPrice(investTick));
}
