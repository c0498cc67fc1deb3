namespace NSShopCustomization.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSShopCustomization.Model;

/// <summary>The catalogue of floors and walls.</summary>
public sealed class ShopCustomizationPanel : PanelView
{
    [Authored] CustomizationCard customizationCard;
    [Authored] TabBar tabs;
    [Authored] OnOffButton floorsTab, wallsTab;
    readonly List<CustomizationCard> cards = [];

    protected override void WhenCreated()
    {
        base.WhenCreated();
        tabs.Add(floorsTab, () => Show(ShopCustomizationModel.Floor));
        tabs.Add(wallsTab, () => Show(ShopCustomizationModel.WallFrame));
        ShopCustomizationController.Instance.Attach(this);
    }

    void Show(string type)
    {
        var owned = ShopCustomizationController.Instance.ShopCustomization.Customizations;
        var level = PlayerLevelController.Instance.CurrentLevel;
        var rows = ShopCustomizationRepository.Instance.GetAll(row => row.type == type && (row.merchantLevel >= 0 || owned.Contains(row.id)));
        Fill(customizationCard, cards, rows, (card, row) =>
        {
            if (owned.Contains(row.id)) card.SetBought(row);
            else if (level < row.merchantLevel) card.SetInactive(row, level);
            else card.SetReadyToBuy(row);
        });
    }

    [ObserverMethod]
    void OnOpenShopCustomizationPanel()
    {
        Open();
        tabs.Open();
    }

    [ObserverMethod] void OnApplyShopCustomization(ShopCustomizationModel model) => Close();
    [ObserverMethod] void OnTryBuyShopCustomization(ShopCustomizationModel model) => Close();

    /// <summary>The shop is still being arranged.</summary>
    protected override void OnTapClose() => Close();
}
