namespace NSCraft.Model;

using NSCraft.Save;
using NSInventory;

public sealed class BlueprintRecipeCraftedItem(string id, int amount) : BlueprintRecipe(id, amount)
{
    public Blueprint Blueprint => BlueprintRepository.Instance.GetByID(GetID())!;
    IEnumerable<CraftedItemStack> Held => InventoryController.Instance.CraftedItems.GetAllStacks().Where(stack => stack.Item.Id == GetID());

    /// <summary>Something better than common would be used up.</summary>
    public bool IsBetterQuality => Held.FirstOrDefault(stack => stack.Item.Quality == CraftedItem.BasicQuality)?.Has(Amount) != true;

    public override bool CanTake() => Held.Sum(stack => stack.Amount) >= Amount;

    /// <summary>The plainest first.</summary>
    public override void Take()
    {
        long remaining = Amount;
        foreach (var quality in BlueprintQualityRepository.Instance.GetAll())
        {
            if (remaining <= 0) return;
            if (Held.FirstOrDefault(stack => stack.Item.Quality == quality.GetID()) is not { } stack) continue;
            var taken = Math.Min(remaining, stack.Amount);
            InventoryController.Instance.TakeCraftedItems(stack.Item, taken);
            remaining -= taken;
        }
    }
}
