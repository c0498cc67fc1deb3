namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSCraft.Model;
using NSCraft.Save;
using NSInventory;
using NSTutorial;

/// <summary>A researched blueprint: what it needs, how many there are, and what is at work.</summary>
public abstract class ItemViewCraft : ItemView
{
    [Authored] SceneObject countText, production;
    [Authored] Label amountText, productionText, timeText;
    [Authored] Slider productionfill;
    [Authored] PriceButton craft;
    [Authored] RecipeItem recipeItem;
    readonly List<RecipeItem> recipeItems = [];
    List<BlueprintRecipe> recipe = [];
    CraftedBlueprint? atWork;
    int told;

    protected BlueprintHolder Holder => CraftController.Instance.Craft.GetBlueprintHolder(Blueprint.GetID())!;

    public override void Setup(Blueprint blueprint)
    {
        base.Setup(blueprint);
        Refresh();
    }

    /// <summary>After whatever happened: goods are sold, crafts begin and end, resources come in.</summary>
    protected virtual void Refresh()
    {
        told = Notifier.Told;
        recipe = Holder.GetResourcesCost();
        Fill(recipeItem, recipeItems, recipe.Where(part => part.Amount > 0), (cell, part) => cell.Setup(part));
        craft.SetAffordable(recipe.TrueForAll(part => part.CanTake()));
        timeText.SetLocalizeStaticTime(TimeSpan.FromSeconds(TutorialController.Instance.CraftingTime(Blueprint, Holder.GetCraftingTime())));

        var held = InventoryController.Instance.CraftedItems.GetAllStacks().Where(stack => stack.Item.Id == Blueprint.GetID()).Sum(stack => stack.Amount);
        countText.SetActive(held > 0);
        amountText.Text = $"x{held}";

        var running = CraftController.Instance.Craft.CraftedBlueprints.FindAll(craft => !craft.IsCompleted && craft.CraftedItem.Id == Blueprint.GetID());
        atWork = running.FirstOrDefault();
        production.SetActive(atWork != null);
        productionText.Text = $"{running.Count}";
    }

    protected override void EachFrame()
    {
        if (told != Notifier.Told) Refresh();
        if (atWork?.CraftingTimer is { } timer) productionfill.Value = 1 - (float)(timer.Remaining.TotalSeconds / atWork.CraftingTime);
    }

    protected override void OnTap() => CraftController.Instance.CraftItem(Blueprint);
}
