namespace NSQuest.View;

using NSConsumables.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSGacha;
using NSQuest.Save;
using NSTutorial.View;

/// <summary>Why she can't go on a quest now, and what to do about it.</summary>
public sealed class HeroFoot : UIView
{
    [Authored] SceneObject resting, onQuest, shards, unknown, instantRestButton, pullHerButton;
    [Authored] TimerTextView restingTime;
    [Authored] CurrencyView restButton, buyHerButton;
    [Authored] Label shardsText, awayText;
    [Authored] Slider filler;
    QuestHero questHero = null!;
    long shownPrice;

    public SceneObject BuyHerButton => buyHerButton.Object;

    public void Setup(QuestHero hero)
    {
        questHero = hero;
        var heroes = QuestController.Instance.Quests.QuestHeroes;
        var (isResting, isAway, isMet) = (hero.Resting, heroes.OutOfShop.Contains(hero), heroes.UnboughtHeroes.Contains(hero));
        var isOwned = heroes.All.Contains(hero);
        Object.SetActive(isResting || !heroes.InShop.Contains(hero));
        resting.SetActive(isResting);
        onQuest.SetActive(isAway);
        var hasBroken = isAway && QuestController.Instance.Quests.QuestRuns.Exists(run => run.BrokenItems.ContainsKey(hero));
        awayText.SetLocalize(hasBroken ? "HeroAwayBroken" : "HeroAwayInfo");
        shards.SetActive(isMet);
        unknown.SetActive(!isMet && !isOwned);
        instantRestButton.SetActive(HeldConsumables.Count<HeroInstantRest>() > 0);
        pullHerButton.SetActive(!isOwned && !(isMet && hero.IsReadyToBuy));
        BuyHerButton.SetActive(isMet && hero.IsReadyToBuy);
        if (isMet) SetupShards(hero);
        if (!isResting) return;
        restingTime.Setup(hero.Timer!);
        shownPrice = -1;
        EachFrame();
    }

    void SetupShards(QuestHero hero)
    {
        var needed = QuestSystemRepository.Instance.QuestSystem.GetShardsToUnlockHero(hero.GetID());
        shardsText.Text = $"{hero.Shards}/{needed}";
        shardsText.Color = Theme.Current.Colour(hero.IsReadyToBuy ? "leaf-text" : "ink");
        filler.Value = (float)hero.Shards / needed;
        if (hero.IsReadyToBuy) buyHerButton.SetupMissingColor(hero.Customer.HeroGoldPrice);
    }

    /// <summary>The price falls while one watches.</summary>
    protected override void EachFrame()
    {
        if (questHero is not { Resting: true }) return;
        var price = TimeToCrystalRepository.Instance.GetCrystalPrice(questHero.Timer!);
        if (price.Value == shownPrice) return;
        shownPrice = price.Value;
        restButton.SetupMissingColor(price);
    }

    void OnTapBuyHero() => QuestController.Instance.BuyHero(questHero.Customer);

    void OnTapOpenGachaPanel()
    {
        if (OpenSoon.Refuses<TutorialLockButtonGacha>()) return;
        UIController.Instance.ShowMainScreen();
        GachaController.Instance.OpenShardsOf(questHero.GetID());
    }

    void OnTapRest() => questHero.Rush();

    void OnTapInstantRest()
    {
        if (HeldConsumables.Count<HeroInstantRest>() == 0) return;
        questHero.InstantRest();
        HeldConsumables.Take<HeroInstantRest>();
    }
}
