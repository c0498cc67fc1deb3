namespace NSCraft.Model;

using NSCopperKettle.Model;
using NSResource;

public sealed class BlueprintRecipeResource(string id, int amount) : BlueprintRecipe(id, amount)
{
    KeyIntPair Needed => new(GetID(), Amount);
    public override bool CanTake() => ResourceController.Instance.Resources.CanTake(Needed);
    public override void Take() => ResourceController.Instance.Resources.Take(Needed);
}
