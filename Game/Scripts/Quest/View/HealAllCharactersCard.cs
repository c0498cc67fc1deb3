namespace NSQuest.View;

using NSCopperKettle.Base;

/// <summary>Tells that everybody can be woken; gone when nobody rests.</summary>
public sealed class HealAllCharactersCard : UIView
{
    [Authored] Label crystalPriceText, consumablePriceText;

    protected override void EachFrame()
    {
        if (QuestController.Instance.RestingHeroes.Count == 0) Hide();
        else HealAllPrice.Write(crystalPriceText, consumablePriceText);
    }
}
