namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCraft.Save;

/// <summary>Finishes a craft at once, for crystals or for energy; both fall while one watches. It closes by itself when the craft is done.</summary>
public sealed class CraftedItemRushWindow : PopupView
{
    [Authored] Label titleText, timerText;
    [Authored] Image image;
    [Authored] Slider fill;
    [Authored] CurrencyView crystalPrice, energyPrice;
    CraftedBlueprint crafted = null!;
    (long, long) shownPrices;

    protected override void WhenCreated() => CraftController.Instance.Attach(this);

    [ObserverMethod]
    void OpenCraftedItemRushWindow(CraftedBlueprint crafted) => Open(() =>
    {
        this.crafted = crafted;
        titleText.SetLocalize(crafted.CraftedItem.Id);
        image.LoadSprite(crafted.CraftedItem.Id);
        shownPrices = (-1, -1);
        EachFrame();
    });

    double Left => crafted.CraftingTimer?.Remaining.TotalSeconds ?? 0;
    Crystal CrystalPrice => TimeToCrystalRepository.Instance.GetCrystalPrice((long)Left);
    Energy EnergyPrice => Energy.ValueOf((long)(crafted.Blueprint.speedUpEnergy * (float)(Left / crafted.CraftingTime)));

    protected override void EachFrame()
    {
        if (!IsOpen) return;
        if (crafted.CraftingTimer is not { Completed: false } timer)
        {
            OnTapClose();
            return;
        }
        fill.Value = 1 - (float)(Left / crafted.CraftingTime);
        timerText.SetLocalize(timer.Remaining);
        if (shownPrices == (CrystalPrice.Value, EnergyPrice.Value)) return;
        shownPrices = (CrystalPrice.Value, EnergyPrice.Value);
        crystalPrice.SetupMissingColor(CrystalPrice);
        energyPrice.SetupMissingColor(EnergyPrice);
    }

    void OnTapRushCrystal()
    {
        if (crafted.IsCompleted || crafted.Rush(CrystalPrice)) OnTapClose();
    }

    void OnTapRushEnergy()
    {
        if (crafted.IsCompleted || crafted.RushEnergy(EnergyPrice)) OnTapClose();
    }
}
