namespace NSCraft.View;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCraft.Model;

/// <summary>Heard of, but not yet researched.</summary>
public sealed class ItemViewResearch : ItemView
{
    [Authored] Label researchScrollsText;
    [Authored] RecipeItem recipeItem;
    readonly List<RecipeItem> recipeItems = [];

    public override void Setup(Blueprint blueprint)
    {
        base.Setup(blueprint);
        Fill(recipeItem, recipeItems, blueprint.GetRecipe(), (cell, part) => cell.Setup(part));
        var price = blueprint.ResearchScrolls;
        var color = ColorRepository.Of(CurrenciesController.Instance.CanTake(price) ? "GreenOnDark" : "MissingCurrencyOnDark");
        researchScrollsText.Text = $"{CurrenciesController.Instance.GetValue(ResearchScroll.Id)}<color=#{color.ToHex()}> / {price.StringValue}</color>";
    }

    protected override void OnTap() => CraftController.Instance.ShowBlueprintResearchPanel(Blueprint);
}
