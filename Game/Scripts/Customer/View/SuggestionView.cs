namespace NSCustomer.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCraft.Save;
using NSCustomer.Save;
using NSInventory;
using NSInventory.View;

/// <summary>What else a customer would like: the best piece that the player's energy pays for, and the list of all.</summary>
public sealed class SuggestionView : View
{
    [Authored] SceneObject suggestion, haggling, choice;
    [Authored] Button suggest, choose;
    [Authored] QualityFrame suggestedItem;
    [Authored] ScrollView pieces;
    [Authored] CraftedItemView choiceCard;
    [Authored] Label choiceInfo, goldText;
    readonly List<CraftedItemView> choiceCards = [];
    CustomerInstance customer = null!;
    CraftedItem? suggested;
    /// <summary>What the open list began with: a piece that is locked there can be unlocked there, too.</summary>
    CraftedItem[] listed = [];

    IEnumerable<CraftedItemStack> Candidates
    {
        get
        {
            var wishes = customer.Customer.ItemTypes;
            return InventoryController.Instance.CraftedItems.Available
                .Where(stack => stack.Amount > 0 && stack.Item != customer.CraftedItem && wishes.Contains(stack.Item.Blueprint.Type));
        }
    }

    Energy PriceOf(CraftedItem item) => item.SuggestEnergyPrice(customer);

    public void Setup(CustomerInstance customer)
    {
        this.customer = customer;
        ShowChoice(false);
    }

    /// <summary>After whatever happened. A list that is open stays open.</summary>
    public void Refresh()
    {
        // Once the price is settled, it is about this piece.
        var items = customer.GoldPriceMultiplier == 1 ? Candidates.Select(stack => stack.Item).ToArray() : [];
        suggestion.SetActive(items.Length > 0);
        if (choice.ActiveSelf) FillChoice();
        if (items.Length == 0) return;
        var affordable = Array.FindAll(items, item => CurrenciesController.Instance.CanTake(PriceOf(item)));
        suggested = affordable.Length > 0 ? affordable.Reverse().MaxBy(item => PriceOf(item).Value)! : items.MinBy(item => PriceOf(item).Value)!;
        suggest.Interactable = choose.Interactable = affordable.Length > 0;
        suggestedItem.Setup(suggested.Id, suggested.Quality);
        suggest.Object.Find("info")!.Require<Label>().SetLocalize(suggested.Id);
        goldText.Text = suggested.Gold.StringValue;
        goldText.Color = suggested.Gold.Value < customer.SellGoldPrice.Value ? ColorRepository.Of("MissingCurrencyOnDark") : Theme.Current.Colour("cream");
        suggest.Object.Find("energyText")!.Require<Label>().Text = $"-{PriceOf(suggested).StringValue}";
    }

    void ShowChoice(bool shown)
    {
        choice.SetActive(shown);
        haggling.SetActive(!shown);
    }

    void Suggest(CraftedItem? item) => CustomerController.Instance.ChangeItem(customer, item);

    void OnTapSuggestedItem()
    {
        Suggest(suggested);
        // It suggests something else now: a double click isn't meant for that.
        Pointer.Renewed(suggest.Object);
    }

    void OnTapSelectCraftedItem()
    {
        ShowChoice(true);
        choiceInfo.SetLocalize(() => LocalizationRepository.GetText("HaggleSomethingElseInfo", LocalizationRepository.GetText(customer.GetID())));
        listed = [.. Candidates.Select(stack => stack.Item)];
        FillChoice();
        pieces.VerticalPosition = 1;
    }

    void FillChoice()
    {
        var held = listed.Select(InventoryController.Instance.CraftedItems.GetCraftedItemStack).OfType<CraftedItemStack>();
        Fill(choiceCard, choiceCards, held, (card, stack) =>
        {
            card.Setup(stack, () => Choose(stack.Item));
            card.SetupEnergyPrice(PriceOf(stack.Item));
        });
    }

    /// <summary>One that is too dear changes nothing: the button goes on suggesting what it shows. One that is locked has to be unlocked first.</summary>
    void Choose(CraftedItem item)
    {
        if (InventoryController.Instance.CraftedItems.IsCraftedItemLocked(item.GetID()))
        {
            InfoText.Instance.Refuse(LocalizationRepository.GetText("Item locked"), "lock");
            return;
        }
        ShowChoice(false);
        Suggest(item);
    }

    void OnTapBack() => ShowChoice(false);
}
