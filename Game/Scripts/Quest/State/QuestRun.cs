namespace NSQuest.Save;

using NSConsumables;
using NSConsumables.Model;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCraft.Save;
using NSInventory;
using NSQuest.Model;

/// <summary>A party on its way. All is decided when it leaves; time only tells.</summary>
public sealed class QuestRun
{
    [Saved] string questId = "";
    [Saved] bool bossFight;
    [Saved] Timer? timer;
    [Saved] int componentReward, goldReward;
    [Saved] CraftedItem? craftedItemReward;
    /// <summary>0 is read as 1.</summary>
    [Saved] float experinceModifier, timeModifier;
    [Saved] List<string> heroes = [], injuredHeroes = [];
    /// <summary>Taken off when the party left; repaired they return to their place.</summary>
    [Saved] List<KeyKeyCraftedItemPair> brokenItems = [];

    QuestRun() { }

    /// <summary>The order of the draws is fixed: the same seed gives the same run.</summary>
    public QuestRun(QuestInstance questInstance, List<QuestHero> questHeroes, Consumable? questBoost)
    {
        questId = questInstance.GetID();
        heroes = [.. questHeroes.Select(hero => hero.GetID())];
        bossFight = questInstance.IsBossFightReady;
        SetupTimer(TimeSpan.FromSeconds(RunTime));
        var outcome = new QuestOutcome(questInstance, questHeroes);
        if (outcome.IsWon(questBoost)) (componentReward, goldReward, craftedItemReward) = outcome.Rewards();
        brokenItems = outcome.BreakGear();
        injuredHeroes = outcome.Injuries();
        if (questBoost != null) Use(questBoost);
    }

    void Use(Consumable boost)
    {
        boost.Consume([this]);
        if (ConsumableRepository.Instance.GetFirst(row => row.Consumable == boost) is { } row) InventoryController.Instance.TakeConsumable(row.GetID(), 1);
    }

    static Quests Quests => QuestController.Instance.Quests;

    public QuestInstance QuestInstance => Quests.GetQuestInstance(questId)!;
    public bool BossFight => bossFight;
    public bool Includes(QuestHero hero) => heroes.Contains(hero.GetID());
    public List<QuestHero> Heroes => [.. heroes.Select(id => Quests.QuestHeroes.All.Find(hero => hero.GetID() == id)).OfType<QuestHero>()];
    public List<QuestHero> InjuredHeroes => [.. injuredHeroes.Select(Quests.QuestHeroes.GetQuestHero).OfType<QuestHero>()];

    // ---- what it brings

    public bool IsQuestRunSuccess => componentReward != 0;
    public int ComponentReward => componentReward;
    public Gold GoldReward => Gold.ValueOf(goldReward);
    public CraftedItem? CraftedItemReward => string.IsNullOrEmpty(craftedItemReward?.Id) ? null : craftedItemReward;
    public void UpdateComponentReward(int amount) => componentReward = amount;

    // ---- what is told when the party is greeted, and not kept

    /// <summary>What each heroine learned, in their order.</summary>
    public List<QuestLesson> Lessons { get; set; } = [];
    /// <summary>Finds for which there was no room.</summary>
    public int LostComponents { get; set; }
    /// <summary>The beaten boss has opened this level of the place. None when it was the last.</summary>
    public int? NewLevel { get; set; }

    public Dictionary<QuestHero, KeyCraftedItemPair> BrokenItems => brokenItems
        .Where(broken => Quests.QuestHeroes.GetQuestHero(broken.GetID()) != null)
        .ToDictionary(broken => Quests.QuestHeroes.GetQuestHero(broken.GetID())!, broken => broken.Value);
    public void Repaired(QuestHero hero) => brokenItems.RemoveAll(broken => broken.GetID() == hero.GetID());
    public Gold RepairAllGoldPrice => Gold.ValueOf(brokenItems.Sum(broken => broken.Value.Value.RepairGoldPrice.Value));
    public Crystal RepairAllCrystalPrice => Crystal.ValueOf(brokenItems.Sum(broken => broken.Value.Value.RepairCrystalPrice.Value));

    // ---- boosts and skills

    public float ExperinceModifier => experinceModifier == 0 ? 1 : experinceModifier;
    public float TimeModifier => timeModifier == 0 ? 1 : timeModifier;
    public float SkillSquadRestTimeModifier => Heroes.Smallest<SquadRestTime>();
    public float SkillSquadExtraExpModifier => Heroes.Largest<SquadExtraExp>(1);
    /// <summary>Drawn anew each time.</summary>
    public bool SkillSquadInstantRest => Heroes.Largest<SquadInstantRest>(-1) >= Chance.Value;

    public void BoostComponents(float modifier) => componentReward = (int)MathF.Round(componentReward * modifier);
    public void BoostExperince(float modifier) => experinceModifier = modifier;

    public void BoostTime(float modifier)
    {
        timer?.Cancel();
        timeModifier = modifier;
        SetupTimer(TimeSpan.FromSeconds(RunTime));
    }

    // ---- time

    public Timer? Timer => timer;
    /// <summary>In seconds.</summary>
    public double RunTime => QuestInstance.Quest.CompletionTime * Heroes.Product<QuestTime>() * TimeModifier;
    public bool Running => timer is { Completed: false };
    public bool Completed => timer is { Initialized: true, Completed: true };

    void SetupTimer(TimeSpan time)
    {
        timer = Timer.For(time);
        timer.Task!.Then(TimerFinish);
    }

    void TimerFinish() => QuestController.Instance.QuestsRunFinished(this);
    public void Reinstance() => timer?.Resume(SetupTimer, TimerFinish);

    public bool Rush(Crystal crystals)
    {
        if (!CurrenciesController.Instance.Take(crystals, this)) return false;
        timer!.Complete();
        return true;
    }
}
