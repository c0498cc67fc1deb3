namespace NSCraft.Model;

using NSCopperKettle.Base;

/// <summary>One thing that a craft uses up.</summary>
public abstract class BlueprintRecipe(string id, int amount) : Model
{
    public string Id => id;
    public int Amount { get; set; } = amount;
    public override string GetID() => id;
    public abstract bool CanTake();
    public abstract void Take();
}
