namespace NSQuest.View;

using NSCopperKettle.Base;
using NSCustomer;
using NSQuest.Save;

/// <summary>All heroines of the town: first the player's own in the chosen order, then those she could hire, then the others.</summary>
public sealed class HeroesPanel : UIView
{
    [Authored] HeroWindow heroWindow;
    [Authored] Label sortText;
    readonly List<HeroWindow> heroWindowList = [], inactiveHeroWindowList = [];
    List<QuestHero> orderedQuestHeros = [];
    Action[] sortingActions = [];
    int sortingIndex;

    protected override void WhenCreated()
    {
        sortingActions = [SortByPower, SortByLevel, SortByClass];
        QuestController.Instance.Attach(this);
    }

    public override void Show()
    {
        base.Show();
        foreach (var card in heroWindowList.Concat(inactiveHeroWindowList)) card.Hide();
        var heroes = QuestController.Instance.Quests.QuestHeroes;
        foreach (var hero in heroes.InShop.Where(hero => !hero.Resting)) Next(heroWindowList).Setup(hero, Opening(hero));
        foreach (var hero in heroes.InShop.Where(hero => hero.Resting)) Next(heroWindowList).SetupResting(hero, Opening(hero));
        foreach (var hero in heroes.OutOfShop) Next(heroWindowList).SetupQuesting(hero, Opening(hero));
        foreach (var hero in heroes.UnboughtHeroes.OrderBy(hero => hero.Customer.HeroGoldPrice.Value))
        {
            if (hero.IsReadyToBuy) Next(inactiveHeroWindowList).SetupReadyToBuy(hero, Opening(hero));
            else Next(inactiveHeroWindowList).SetupShards(hero, Opening(hero));
        }
        foreach (var customer in CustomersRepository.Instance.GetAll(row => heroes.GetQuestHero(row.GetID()) == null))
            Next(inactiveHeroWindowList).SetupInactive(customer, Opening(new QuestHero(customer)));
        sortingActions[sortingIndex]();
    }

    HeroWindow Next(List<HeroWindow> cards) => GetOrCreateItem(heroWindow, cards);
    Action Opening(QuestHero hero) => () => QuestController.Instance.OpenEquipHero(hero, orderedQuestHeros);

    // ---- order

    void OnTapSort()
    {
        sortingIndex = (sortingIndex + 1) % sortingActions.Length;
        sortingActions[sortingIndex]();
    }

    void SortByPower() => Sort("SortByPower", hero => hero.Power);
    void SortByLevel() => Sort("SortByLevel", hero => hero.Level.LevelNumber);
    void SortByClass() => Sort("SortByClass", hero => hero.Customer.Type);

    void Sort<T>(string text, Func<QuestHero, T> key)
    {
        sortText.SetLocalize(text);
        var owned = heroWindowList.Where(card => card.Object.ActiveSelf).OrderByDescending(card => key(card.QuestHero!)).ToArray();
        foreach (var card in owned.Reverse()) card.Object.MoveToFirst();
        orderedQuestHeros = [.. owned.Concat(inactiveHeroWindowList.Where(card => card.Object.ActiveSelf)).Select(card => card.QuestHero ?? new QuestHero(card.Customer))];
    }

    [ObserverMethod]
    void OnBuyHero(QuestHero hero)
    {
        if (Object.Active) Show();
    }

    [ObserverMethod]
    void OnHeroRestFinished(QuestHero hero) => heroWindowList.Find(card => card.Object.ActiveSelf && card.QuestHero == hero)?.Setup(hero, Opening(hero));
}
