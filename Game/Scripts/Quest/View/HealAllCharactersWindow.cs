namespace NSQuest.View;

using NSConsumables.Model;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSQuest.Save;

/// <summary>Wakes all who rest.</summary>
public sealed class HealAllCharactersWindow : UIView
{
    /// <summary>Room for a whole party, and for the edge of the next card: one sees that there are more.</summary>
    const float CardsWidth = 992, CardWidth = 240;

    [Authored] Label crystalPriceText, consumablePriceText;
    [Authored] Button heallAllConsumableButton;
    [Authored] PriceButton wakeAll;
    [Authored] HeroRestingCard heroRestingCard;
    [Authored] Row list;
    readonly List<HeroRestingCard> heroRestingCards = [];

    static List<QuestHero> RestingHeroes => QuestController.Instance.RestingHeroes;

    public override void Show()
    {
        base.Show();
        Fill(heroRestingCard, heroRestingCards, RestingHeroes, (card, hero) => card.Setup(hero));
        // A few stand in the middle.
        list.Padding = list.Padding with { X = Math.Max(0, (CardsWidth - RestingHeroes.Count * CardWidth + list.Spacing) / 2) };
        EachFrame();
    }

    protected override void EachFrame()
    {
        if (RestingHeroes.Count == 0)
        {
            Hide();
            return;
        }
        var canPay = CurrenciesController.Instance.CanTake(QuestController.Instance.HealAllPrice);
        if (canPay != wakeAll.IsAffordable) wakeAll.SetAffordable(canPay);
        HealAllPrice.Write(crystalPriceText, consumablePriceText);
        heallAllConsumableButton.Interactable = HealAllPrice.HasSalves(RestingHeroes.Count);
    }

    void OnTapHealAll() => QuestController.Instance.HealAllQuestHeroes();

    void OnTapInstantRest()
    {
        foreach (var hero in RestingHeroes)
        {
            hero.InstantRest();
            HeldConsumables.Take<HeroInstantRest>();
        }
    }
}
