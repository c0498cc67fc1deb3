namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCraft.Model;

/// <summary>One thing that a craft uses up; red and with a pale picture while there isn't enough.</summary>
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
        var isHeld = blueprintRecipe!.CanTake();
        amount.Color = isHeld ? amountColor.Value : ColorRepository.Of("MissingCurrency");
        image.Color = Color.White.WithAlpha(isHeld ? 1 : 0.6f);
    }

    protected override void EachFrame()
    {
        if (told != Notifier.Told && blueprintRecipe != null) UpdateAmountColor();
    }
}
