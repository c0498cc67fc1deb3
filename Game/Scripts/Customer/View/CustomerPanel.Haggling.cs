namespace NSCustomer.View;

using System.Numerics;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCounter;
using NSCraft.Save;
using NSCustomer.Save;
using NSInventory;

/// <summary>The piece, its price, and what can be done about that.</summary>
public sealed partial class CustomerPanel
{
    [Authored] QualityFrame item;
    [Authored] Image typeIcon;
    [Authored] Label itemName, typeText, qualityText, countText, priceText, sellEnergyText, refuseEnergyText;
    [Authored] Button sell, restock, discount, surcharge, smallTalk;
    [Authored] SceneObject luckInfo, smallTalkWon, smallTalkLost, refuseEnergy;
    /// <summary>On the upper edge of the button that sells: what a sale brings starts there.</summary>
    [Authored] Transform goldPlace, energyPlace, experiencePlace;
    Color usualPriceColor;
    long shownPrice;

    static CustomerCommentsRepository Comments => CustomerCommentsRepository.Instance;
    static Label EnergyOf(Button button) => button.Object.Find("energyText")!.Require<Label>();
    static Label InfoOf(Button button) => button.Object.Find("info")!.Require<Label>();

    void ShowItem(CustomerInstance customer)
    {
        var (piece, blueprint) = (customer.CraftedItem!, customer.Blueprint);
        item.Setup(piece.Id, piece.Quality);
        itemName.SetLocalize(piece.Id);
        typeIcon.LoadSprite(blueprint.Type + " Black");
        typeText.SetLocalize(() => LocalizationRepository.GetText("BlueprintTierType", $"{blueprint.Tier}", LocalizationRepository.GetText(blueprint.Type)));
        qualityText.SetLocalize(piece.Quality);
        qualityText.Color = ColorRepository.Of(piece.Quality + " Text");
        var inStock = InventoryController.Instance.CraftedItems.Count(piece);
        // One more of the same kind would hardly be what she wants.
        var isLuck = inStock <= 0 && piece.Quality != CraftedItem.BasicQuality;
        // Finer ones may hang on the rack.
        var hasOthers = InventoryController.Instance.CraftedItems.GetAllStacks().Any(stack => stack.Item.Id == piece.Id && stack.Amount > 0);
        if (inStock > 0) countText.SetLocalize("HaggleInStock", $"{inStock}");
        else countText.SetLocalize(isLuck || hasOthers ? "HaggleSoldOutQuality" : "HaggleSoldOut");
        luckInfo.SetActive(isLuck);
        countText.Color = Theme.Current.Colour(inStock > 0 ? "ink" : "berry-text");
        sell.Object.SetActive(inStock > 0);
        restock.Object.SetActive(inStock <= 0);
        sellEnergyText.Text = $"+{CounterController.Instance.CounterHolder.SaleEnergy}";
    }

    void ShowHaggling(CustomerInstance customer)
    {
        var multiplier = customer.GoldPriceMultiplier;
        ShowPrice(customer.SellGoldPrice.Value, counts: multiplier != 1);
        priceText.Color = multiplier < 1 ? ColorRepository.Of("MissingCurrency") : multiplier > 1 ? ColorRepository.Of("Green") : usualPriceColor;
        var canHaggle = multiplier == 1 && sell.Object.ActiveSelf;
        discount.Interactable = canHaggle;
        surcharge.Interactable = canHaggle;
        InfoOf(discount).SetLocalize("HagglePrice", customer.DiscountedPrice.Value.ToFormattedString());
        InfoOf(surcharge).SetLocalize("HagglePrice", customer.SurchargedPrice.Value.ToFormattedString());
        EnergyOf(discount).Text = $"+{WhatFits(customer.DiscountEnergy)}";
        EnergyOf(surcharge).Text = $"-{customer.SurchargeEnergy.StringValue}";
        surcharge.Require<PriceButton>().SetAffordable(Wallet.CanTake(customer.SurchargeEnergy), EnergyOf(surcharge));
        smallTalk.Object.SetActive(!customer.IsSmallTalkActivated);
        smallTalkWon.SetActive(customer.IsSmallTalkSucces);
        smallTalkLost.SetActive(customer.IsSmallTalkFailed);
        var settled = customer.EnergyOnRefuse;
        refuseEnergy.SetActive(settled != 0);
        refuseEnergyText.Text = settled > 0 ? $"+{settled}" : $"{settled}";
        refuseEnergyText.Color = ColorRepository.Of(settled > 0 ? "Green" : "MissingCurrency");
    }

    /// <summary>Nobody gives a discount for energy that the racks have no room for.</summary>
    static long WhatFits(Energy energy) => energy.Add(Wallet.GetValue(Energy.Id)) - Wallet.GetValue(Energy.Id);

    /// <param name="counts">A price that was haggled over runs up or down to the new one.</param>
    void ShowPrice(long price, bool counts)
    {
        // It may still be on its way there.
        if (counts && price == shownPrice) return;
        Tween.KillAll(priceText);
        if (counts) Tween.Count(priceText, shownPrice, price, Theme.Current.Seconds("countUp"), Write);
        else Write(price);
        shownPrice = price;

        void Write(long value) => priceText.Text = value.ToFormattedString();
    }

    void OnTapDiscount()
    {
        var (her, energy) = (customer!, WhatFits(customer!.DiscountEnergy));
        Customers.DiscountItem(her);
        // From its lower corner they leap onto the button itself, which has done its work.
        if (energy > 0) PickupController.Instance.Pickup(discount.Transform.ToWorld(new Vector3(discount.Rect.Min, 0)), Energy.ValueOf(energy));
        Play("HaggleDiscount");
        Setup(her);
        Say(her.Customer.PositiveBarging, Comments.GetPositiveBargingComment, "Thanks", "Happy");
    }

    void OnTapSurcharge()
    {
        var her = customer!;
        if (!Customers.SurchargeItem(her)) return;
        Play("HaggleSurcharge");
        Setup(her);
        Say(her.Customer.NegativeBarging, Comments.GetNegativeBargingComment, "Bargain", "Annoyed");
    }

    void OnTapSmallTalk()
    {
        var her = customer!;
        Customers.SmallTalk(her);
        Setup(her);
        Play(her.IsSmallTalkSucces ? "SmallTalkWon" : "SmallTalkLost");
        if (her.IsSmallTalkSucces) Say(her.Customer.PositiveFlert, Comments.GetPositiveFlertComment, "Laugh", "Blush");
        else
        {
            Say(her.Customer.NegativeFlert, Comments.GetNegativeFlertComment, "Think", "Worried");
            // The button is gone, and a second Enter isn't meant for the one that sells.
            var keys = suggestionView.Require<KeyWindow>();
            keys.Asks = false;
            keys.After(0.6, () => keys.Asks = true);
        }
    }

    void OnTapRefuse() => Customers.RefuseCustomer(customer!, refuseEnergyText.Transform.Position);
}
