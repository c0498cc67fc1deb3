namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCraft.Model;

/// <summary>One thing that a craft uses up; red while there isn't enough.</summary>
public sealed class RecipeItem : UIView
{
    [Authored] Image image;
    [Authored] Label amount;
    BlueprintRecipe? blueprintRecipe;
    Color? amountColor;
    int told;

    public void Setup(BlueprintRecipe recipe)
    {
        blueprintRecipe = recipe;
        image.LoadSprite(recipe.Id);
        amount.Text = $"{recipe.Amount}";
        UpdateAmountColor();
    }

    void UpdateAmountColor()
    {
        told = Notifier.Told;
        amountColor ??= amount.Color;
        amount.Color = blueprintRecipe!.CanTake() ? amountColor.Value : ColorRepository.Of("MissingCurrency");
    }

    protected override void EachFrame()
    {
        if (told != Notifier.Told && blueprintRecipe != null) UpdateAmountColor();
    }
}
