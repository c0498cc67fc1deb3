namespace NSTownOrder.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSTownOrder.Model;
using NSTownOrder.Save;

/// <summary>One of those who order: at work, taking a break, with a chest to open, or asking for what can't be crafted yet.</summary>
public sealed class TownOrderCard : UIView
{
    [Authored] Image card, tokenIcon, shopCardBackground, shopTypeIcon;
    [Authored] Image[] shopChestIcon;
    [Authored] ImageText lockedShopTypeIcon;
    [Authored] Label townOrderName, orderSliderText;
    [Authored] SceneObject openCard, lockedCard, tokens, chest, asksFor, townOrderNotification;
    [Authored] Slider orderSlider;
    [Authored] TimerTextView timerTextView;
    readonly List<Image> shopTypeIcons = [];
    readonly List<ImageText> lockedShopTypeIcons = [];
    TownOrderInstance? townOrderInstance;

    protected override void WhenCreated() => TownOrderController.Instance.Attach(this);

    public void Setup(TownOrderInstance order)
    {
        townOrderInstance = order;
        var row = order.TownOrder;
        ShowFront(row, isOpen: true);
        tokenIcon.LoadSprite(row.TokenIcon);
        foreach (var icon in shopChestIcon) icon.LoadSprite(row.ChestIcon);
        Fill(shopTypeIcon, shopTypeIcons, row.ItemTypes, (icon, type) => icon.LoadSprite(type));
        ShowBreak(!order.IsAvailable);
        orderSlider.Value = Math.Min(1, (float)order.TokenCount / row.TokensNeedForChest);
        orderSliderText.Text = $"{order.TokenCount}/{row.TokensNeedForChest}";
        chest.SetActive(order.CanClaimChest);
        tokens.SetActive(!order.CanClaimChest);
        townOrderNotification.SetActive(order.CanClaimChest || TownOrderController.Instance.TownOrderHolder.UnseenTownOrders.Contains(row.GetID()));
    }

    void ShowFront(TownOrder row, bool isOpen)
    {
        Show();
        card.Sprite = Sprites.Find(isOpen ? "card" : "card-locked");
        openCard.SetActive(isOpen);
        lockedCard.SetActive(!isOpen);
        shopCardBackground.LoadSprite(row.CardBackground);
        shopCardBackground.Material = isOpen ? null : MaterialRepository.GetGrayscaleMaterial();
        shopCardBackground.Color = Color.White;
    }

    void ShowBreak(bool isBreak)
    {
        if (isBreak) townOrderName.SetLocalize("Cooldown");
        else townOrderName.SetLocalize(townOrderInstance!.GetID());
        if (isBreak) timerTextView.Setup(townOrderInstance!.TimerCoolDown!);
        else timerTextView.Hide();
        asksFor.SetActive(!isBreak);
        shopCardBackground.Color = Color.White.WithAlpha(isBreak ? 0.45f : 1);
        foreach (var icon in shopTypeIcons) icon.Color = Color.White.WithAlpha(isBreak ? 0.5f : 1);
    }

    /// <summary>What the player can craft already is green and has a mark.</summary>
    public void SetupLocked(TownOrder row)
    {
        townOrderInstance = null;
        ShowFront(row, isOpen: false);
        townOrderNotification.SetActive(false);
        var known = TownOrderHolder.Researched.Select(blueprint => blueprint.Type).ToHashSet();
        Fill(lockedShopTypeIcon, lockedShopTypeIcons, row.ItemTypes, (icon, type) =>
        {
            var isKnown = known.Contains(type);
            icon.SetupImage(type + " Shape");
            icon.SetupLocalizedText(type);
            icon.Image.Color = icon.Text.Color = ColorRepository.Of(isKnown ? "Green" : "MissingCurrency");
            icon.Object.Find("known")!.SetActive(isKnown);
        });
    }

    void OnTapClaimChest()
    {
        SoundController.Instance.PlaySound("ChestWood");
        TownOrderController.Instance.ClaimChest(townOrderInstance!);
        Setup(townOrderInstance!);
    }

    [ObserverMethod]
    void OnTownOrderCoolDownCompleted(TownOrderInstance order)
    {
        if (order == townOrderInstance) ShowBreak(false);
    }
}
