namespace NSQuest.View;

using NSConsumables.Model;
using NSCopperKettle.Repository;

/// <summary>What it costs to end all rests now: crystals for the time that is left, or a salve for each heroine.</summary>
static class HealAllPrice
{
    public static bool HasSalves(int count) => HeldConsumables.Count<HeroInstantRest>() >= count;

    public static void Write(Label crystals, Label salves)
    {
        var (price, resting) = (QuestController.Instance.HealAllPrice, QuestController.Instance.RestingHeroes.Count);
        Write(crystals, price.StringValue, CurrenciesController.Instance.CanTake(price));
        Write(salves, $"{resting}", HasSalves(resting));
    }

    static void Write(Label label, string text, bool isAffordable)
    {
        label.Text = text;
        label.Color = isAffordable ? Theme.Current.Colour("ink") : ColorRepository.Of("MissingCurrency");
    }
}
