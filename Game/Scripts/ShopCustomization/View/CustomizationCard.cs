namespace NSShopCustomization.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSExpansion;
using NSShopCustomization.Model;

/// <summary>A design in the catalogue: the player's own, for sale, or not to be had yet.</summary>
public sealed class CustomizationCard : UIView
{
    [Authored] Image cardImage;
    [Authored] Sprite normalCard, goldCard, inactiveCard;
    [Authored] RoomPicture itemImage;
    [Authored] Label nameText, levelRequiredText, fillText;
    [Authored] CurrencyView currencyView;
    [Authored] SceneObject ownedInfo, bottomBar, inactiveInfo;
    [Authored] Slider filler;
    [Authored] Button button;
    Action? tapAction;

    void Setup(ShopCustomizationModel model, Sprite card, SceneObject info, Action? tap)
    {
        Show();
        nameText.SetLocalize(model.id);
        var holder = ExpansionController.Instance.ExpansionHolder;
        if (model.type == ShopCustomizationModel.Floor) itemImage.ShowFloor(model.id);
        else itemImage.ShowRoom(holder.Floors[^1], model.id);
        itemImage.IsDim = tap == null;
        cardImage.Sprite = card;
        foreach (var part in (SceneObject[])[ownedInfo, bottomBar, inactiveInfo]) part.SetActive(part == info);
        tapAction = tap;
        button.Interactable = tap != null;
    }

    public void SetBought(ShopCustomizationModel model) =>
        Setup(model, goldCard, ownedInfo, () => ShopCustomizationController.Instance.ApplyShopCustomization(model));

    public void SetReadyToBuy(ShopCustomizationModel model)
    {
        Setup(model, normalCard, bottomBar, () => ShopCustomizationController.Instance.TryBuyShopCustomization(model));
        currencyView.SetupMissingColor(model.Price);
    }

    public void SetInactive(ShopCustomizationModel model, int level)
    {
        Setup(model, inactiveCard, inactiveInfo, null);
        filler.Value = (float)level / model.merchantLevel;
        fillText.Text = $"{level}/{model.merchantLevel}";
        levelRequiredText.SetLocalize("OpensAtLevel", $"{model.merchantLevel}");
    }

    void OnTap() => tapAction?.Invoke();
}
