namespace NSShopCustomization.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSShopCustomization.Model;

/// <summary>The catalogue of floors and walls. It opens on the tab that was open last.</summary>
public sealed class ShopCustomizationPanel : UIView
{
    [Authored] SceneObject content;
    [Authored] CustomizationCard customizationCard;
    [Authored] TabBar tabs;
    [Authored] OnOffButton floorsTab, wallsTab;
    readonly List<CustomizationCard> cards = [];
    Action openAction = null!;

    protected override void WhenCreated()
    {
        openAction = OnTapFlooring;
        floorsTab.SetupTapAction(OnTapFlooring);
        wallsTab.SetupTapAction(OnTapWallpaper);
        ShopCustomizationController.Instance.Attach(this);
        UIController.Instance.Attach(this);
    }

    void OnTapFlooring() => Open(OnTapFlooring, floorsTab, ShopCustomizationModel.Floor);
    void OnTapWallpaper() => Open(OnTapWallpaper, wallsTab, ShopCustomizationModel.WallFrame);

    void Open(Action again, OnOffButton tab, string type)
    {
        openAction = again;
        tabs.Select(tab);
        SetupCards(type);
    }

    void SetupCards(string type)
    {
        foreach (var card in cards) card.Hide();
        var owned = ShopCustomizationController.Instance.ShopCustomization.Customizations;
        var level = PlayerLevelController.Instance.CurrentLevel;
        foreach (var row in ShopCustomizationRepository.Instance.GetAll(row => row.type == type))
        {
            var isOwned = owned.Contains(row.id);
            if (row.merchantLevel < 0 && !isOwned) continue;
            var card = GetOrCreateItem(customizationCard, cards);
            if (isOwned) card.SetBought(row);
            else if (level < row.merchantLevel) card.SetInactive(row, level);
            else card.SetReadyToBuy(row);
        }
    }

    [ObserverMethod]
    void OnOpenShopCustomizationPanel()
    {
        content.SetActive(true);
        openAction();
    }

    [ObserverMethod] void OnApplyShopCustomization(ShopCustomizationModel model) => content.SetActive(false);
    [ObserverMethod] void OnTryBuyShopCustomization(ShopCustomizationModel model) => content.SetActive(false);
    [ObserverMethod] void OnShowMainScreen() => content.SetActive(false);

    void OnTapClose() => content.SetActive(false);
}
