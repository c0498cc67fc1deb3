namespace NSShopCustomization.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSMap;
using NSShopCustomization.Model;

/// <summary>The bar under the shop while a design is tried on.</summary>
public sealed class ShopCustomizationEdit : UIView
{
    const float ToastSeconds = 2;

    [Authored] SceneObject content, choice, confirm, back;
    [Authored] Label nameText, partText;
    [Authored] List<SceneObject> moreOptionObjects = [];
    [Authored] CurrencyView price;
    ShopCustomizationModel model = null!;
    bool isOwned;

    bool IsFloor => model.type == ShopCustomizationModel.Floor;

    static ShopCustomizationController Designs => ShopCustomizationController.Instance;

    protected override void WhenCreated() => Designs.Attach(this);

    void Open(ShopCustomizationModel model, bool isOwned)
    {
        this.model = model;
        MapController.Instance.DisableMapInput();
        UIController.Instance.Attach(this);
        nameText.SetLocalize(model.id);
        foreach (var option in moreOptionObjects) option.SetActive(IsFloor);
        partText.SetLocalize("ThisPart");
        ShowOwned(isOwned);
        content.SetActive(true);
    }

    void ShowOwned(bool isOwned)
    {
        this.isOwned = isOwned;
        if (isOwned) price.Hide();
        else price.SetupMissingColor(model.Price);
        ShowKept(false);
    }

    /// <summary>What is kept leaves nothing to use until another part is chosen, and the way out undoes nothing.</summary>
    void ShowKept(bool isKept)
    {
        confirm.SetActive(isOwned && !isKept);
        choice.SetActive(!isKept || IsFloor);
        back.Find("icon")!.Require<Image>().LoadSprite(isKept ? "check" : "close");
    }

    void Close()
    {
        content.SetActive(false);
        MapController.Instance.EnableMapInput();
        UIController.Instance.Detach(this);
        Designs.BackCustomizationEdit();
    }

    [ObserverMethod] void OnApplyShopCustomization(ShopCustomizationModel model) => Open(model, isOwned: true);
    [ObserverMethod] void OnTryBuyShopCustomization(ShopCustomizationModel model) => Open(model, isOwned: false);
    [ObserverMethod] void OnShowMainScreen() => Close();

    [ObserverMethod]
    void OnBuyShopCustomization(ShopCustomizationModel model)
    {
        ShowOwned(true);
        ShowApplied();
    }

    void ShowApplied()
    {
        ShowKept(true);
        InfoText.Instance.ShowInfoText(LocalizationRepository.GetText("Customization Applied"), ToastSeconds, "check");
    }

    void OnTapNext() => Choose(Designs.NextCustomizationEdit, "ThisPart");
    void OnTapPrevious() => Choose(Designs.PreviousCustomizationEdit, "ThisPart");
    void OnTapApplyAll() => Choose(Designs.ApplyAllCustomizationEdit, "AllParts");

    void Choose(Action part, string name)
    {
        part();
        partText.SetLocalize(name);
        ShowKept(false);
    }

    void OnTapConfirm()
    {
        Designs.ConfirmShopCustomization();
        ShowApplied();
    }

    void OnTapBuy() => UIController.Instance.OpenBuyQuestionWindow(
        LocalizationRepository.GetText("BuyCustomization", LocalizationRepository.GetText(model.id)), model.Price, () => Designs.BuyShopCustomization(model),
        about: new Topic(model.SampleId));

    void OnTapBack()
    {
        Close();
        Designs.OpenShopCustomizationPanel();
        UIController.Instance.OpenDesignMenu();
    }
}
