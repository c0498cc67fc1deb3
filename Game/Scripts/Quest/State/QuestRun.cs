namespace NSQuest.Save;

using NSConsumables.Model;
using NSCopperKettle.Model;
using NSCraft.Save;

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
    [Saved] List<KeyKeyCraftedItemPair> brokenItems = [];

    QuestRun() { }

    public QuestRun(QuestInstance questInstance, List<QuestHero> questHeroes, Consumable? questBoost)
    {
        questId = questInstance.GetID();
        heroes = [.. questHeroes.Select(hero => hero.GetID())];
        bossFight = questInstance.IsBossFightReady;
        SetupTimer(TimeSpan.FromSeconds(RunTime));
        componentReward = questInstance.ComponentReward.Min;
        goldReward = questInstance.GoldReward.Min;
    }

    static Quests Quests => QuestController.Instance.Quests;

    public QuestInstance QuestInstance => Quests.GetQuestInstance(questId)!;
    public bool BossFight => bossFight;
    public bool Includes(QuestHero hero) => heroes.Contains(hero.GetID());
    public List<QuestHero> Heroes => [.. heroes.Select(id => Quests.QuestHeroes.All.Find(hero => hero.GetID() == id)).OfType<QuestHero>()];
    public List<QuestHero> InjuredHeroes => [.. injuredHeroes.Select(Quests.QuestHeroes.GetQuestHero).OfType<QuestHero>()];
    public Dictionary<QuestHero, KeyCraftedItemPair> BrokenItems => [];
    public Gold RepairAllGoldPrice => Gold.ValueOf(0);
    public Crystal RepairAllCrystalPrice => Crystal.ValueOf(0);

    // ---- what it brings

    public bool IsQuestRunSuccess => componentReward != 0;
    public int ComponentReward => componentReward;
    public Gold GoldReward => Gold.ValueOf(goldReward);
    public CraftedItem? CraftedItemReward => string.IsNullOrEmpty(craftedItemReward?.Id) ? null : craftedItemReward;
    public void UpdateComponentReward(int amount) => componentReward = amount;

    public float ExperinceModifier => experinceModifier == 0 ? 1 : experinceModifier;
    public float TimeModifier => timeModifier == 0 ? 1 : timeModifier;
    public float SkillSquadRestTimeModifier => 1;
    public float SkillSquadExtraExpModifier => 1;
    public bool SkillSquadInstantRest => false;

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
    public double RunTime => QuestInstance.Quest.CompletionTime * TimeModifier;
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
