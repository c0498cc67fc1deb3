namespace NSCraft.Model;

public sealed class BlueprintRecipeCraftedItem(string id, int amount) : BlueprintRecipe(id, amount)
{
    public Blueprint Blueprint => BlueprintRepository.Instance.GetByID(GetID())!;
    /// <summary>Something better than common would be used up.</summary>
    public bool IsBetterQuality => false;
    public override bool CanTake() => false;
    public override void Take() { }
}
