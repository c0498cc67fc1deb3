namespace NSCraft.Model;

using NSInventory;

public sealed class BlueprintRecipeComponent(string id, int amount) : BlueprintRecipe(id, amount)
{
    public override bool CanTake() => InventoryController.Instance.Components.CanTake(GetID(), Amount);
    public override void Take() => InventoryController.Instance.TakeComponents(GetID(), Amount);
}
