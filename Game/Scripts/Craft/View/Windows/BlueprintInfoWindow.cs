namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSCraft.Save;

/// <summary>What a piece takes: parts, time and workers; and what it is worth.</summary>
public sealed class BlueprintInfoWindow : UIView
{
    [Authored] RecipeItem recipeItem;
    [Authored] ImageText workerInfo;
    [Authored] Label powerText, priceText, craftingTimeStatText;
    readonly List<RecipeItem> recipeItems = [];
    readonly List<ImageText> workersInfo = [];

    public void Setup(CraftedItem item)
    {
        var blueprint = item.Blueprint;
        var holder = CraftController.Instance.Craft.GetBlueprintHolder(item.Id);
        craftingTimeStatText.SetLocalizeStaticTime(TimeSpan.FromSeconds(holder?.GetCraftingTime() ?? blueprint.CraftingTime));
        priceText.Text = item.Gold.StringValue;
        powerText.Text = ((long)item.Power).ToFormattedString();
        Fill(recipeItem, recipeItems, (holder?.GetResourcesCost() ?? blueprint.GetRecipe()).Where(part => part.Amount > 0), (cell, part) => cell.Setup(part));
        Fill(workerInfo, workersInfo, blueprint.RequiredWorkers, (cell, worker) => cell.Setup($"{worker.Value}", worker.GetID()));
    }
}
