namespace NSCraft.View;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCraft.Model;

/// <summary>Heard of, but not yet researched.</summary>
public sealed class ItemViewResearch : ItemView
{
    [Authored] Label researchScrollsText;
    [Authored] PriceButton research;
    [Authored] RecipeItem recipeItem;
    readonly List<RecipeItem> recipeItems = [];

    public override void Setup(Blueprint blueprint)
    {
        base.Setup(blueprint);
        Fill(recipeItem, recipeItems, blueprint.GetRecipe(), (cell, part) => cell.Setup(part));
        var price = blueprint.ResearchScrolls;
        var canPay = CurrenciesController.Instance.CanTake(price);
        research.SetAffordable(canPay);
        var color = ColorRepository.Of(canPay ? "GreenOnDark" : "MissingCurrencyOnDark");
        researchScrollsText.Color = Theme.Current.Colour("cream");
        researchScrollsText.Text = $"{CurrenciesController.Instance.GetValue(ResearchScroll.Id)}<color=#{color.ToHex()}> / {price.StringValue}</color>";
    }

    protected override void OnTap() => CraftController.Instance.ShowBlueprintResearchPanel(Blueprint);
}
