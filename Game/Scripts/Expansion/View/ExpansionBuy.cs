namespace NSExpansion.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSExpansion.Model;

/// <summary>Sells the next piece of floor, while its plot is seen beside the panel.</summary>
public sealed class ExpansionBuy : PanelView
{
    /// <summary>What it covers of the screen, from the left edge.</summary>
    public const float Width = 584;

    [Authored] CurrencyView goldPrice, crystalPrice;
    [Authored] Button expansionButtonGold;
    [Authored] Label value1Text, value2Text, timeToComplete, levelRequiredText;
    [Authored] SceneObject levelRequired, buttonText;
    Expansion expansion = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        ExpansionController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnOpenExpansionPanel()
    {
        if (!ExpansionController.Instance.IsNextForSale) return;
        var holder = ExpansionController.Instance.ExpansionHolder;
        expansion = holder.NextExpansion!;
        goldPrice.SetupMissingColor(expansion.GoldCost);
        crystalPrice.SetupMissingColor(expansion.CrystalCost);
        var capacity = holder.Expansion.capacity;
        value1Text.Text = $"{capacity}";
        value2Text.Text = $"{expansion.capacity} (+{expansion.capacity - capacity})";
        timeToComplete.SetLocalizeStaticTime(TimeSpan.FromSeconds(expansion.completionTime));
        var isReached = PlayerLevelController.Instance.CurrentLevel >= expansion.levelRequired;
        expansionButtonGold.Interactable = isReached;
        levelRequired.SetActive(!isReached);
        buttonText.SetActive(isReached);
        levelRequiredText.Text = $"{expansion.levelRequired}";
        Open();
    }

    void OnTapBuyWithGold()
    {
        ExpansionController.Instance.BuyExpansion(expansion.GoldCost);
        if (ExpansionController.Instance.ExpansionHolder.Upgrading) SoundController.Instance.PlaySound("UpgradeBegun");
    }

    void OnTapBuyWithCrystal() => ExpansionController.Instance.BuyExpansionInstantly(expansion.CrystalCost);

    protected override void OnTapClose() => ExpansionController.Instance.CloseExpansionPanel();

    [ObserverMethod] void OnCloseExpansionPanel() => Close();
}
