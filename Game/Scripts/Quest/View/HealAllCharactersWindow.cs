namespace NSQuest.View;

using NSConsumables.Model;
using NSCopperKettle.Base;
using NSQuest.Save;

/// <summary>Wakes all who rest.</summary>
public sealed class HealAllCharactersWindow : UIView
{
    [Authored] Label crystalPriceText, consumablePriceText;
    [Authored] Button heallAllConsumableButton;
    [Authored] HeroRestingCard heroRestingCard;
    readonly List<HeroRestingCard> heroRestingCards = [];

    static List<QuestHero> RestingHeroes => QuestController.Instance.RestingHeroes;

    public override void Show()
    {
        base.Show();
        Fill(heroRestingCard, heroRestingCards, RestingHeroes, (card, hero) => card.Setup(hero));
        EachFrame();
    }

    protected override void EachFrame()
    {
        if (RestingHeroes.Count == 0)
        {
            Hide();
            return;
        }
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
