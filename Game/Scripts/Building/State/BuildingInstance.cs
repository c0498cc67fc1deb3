namespace NSBuilding.Save;

using NSBuilding.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;

public sealed class BuildingInstance : Model
{
    [Saved] string id = "";
    [Saved] int level;
    [Saved] int ticks;
    [Saved] Timer? upgradeTimer;
    Building? building;

    BuildingInstance() { }

    public BuildingInstance(Building building)
    {
        id = building.GetID();
        level = 1;
        this.building = building;
    }

    public override string GetID() => id;
    public int Level => level;
    /// <summary>Its row is in the table.</summary>
    public bool IsKnown => (building ??= BuildingRepository.Instance.GetByID(id)) != null;
    public Building Building => IsKnown ? building! : throw new InvalidOperationException($"There is no building '{id}'.");
    public LevelProperty? CurrentLevel => Building.GetBuildingLevel(level);
    public Property? LevelEffect => CurrentLevel?.Property;
    /// <summary>Whom or what its effect is for: a worker, a kind of heroine, a resource.</summary>
    public string EffectSubject => LevelEffect?.ArgsArray[0] ?? "";
    public string EffectName => LevelEffect is Production ? LocalizationRepository.GetText(EffectSubject)
        : LocalizationRepository.GetText("MaxHeroTypeLevelLabel", LocalizationRepository.GetText(EffectSubject));
    public LevelProperty? NextLevel => Building.GetBuildingLevel(level + 1);
    public bool IsMaxLevel => NextLevel == null;
    public int Ticks => ticks;
    public Timer? UpgradeTimer => upgradeTimer;
    public bool Upgrading => upgradeTimer is { Initialized: true, Completed: false };
    public bool UpgradeReady => upgradeTimer is { Initialized: true, Completed: true };
    /// <summary>Investments since its last level, and those from there to the next one.</summary>
    public (int Done, int Needed) Progress
    {
        get
        {
            var reached = (int)(CurrentLevel?.NeededToLevel ?? 0);
            return (ticks - reached, (int)(NextLevel?.NeededToLevel ?? ticks) - reached);
        }
    }

    // ---- investing

    /// <summary>Of so many investments. Each is rounded on its own.</summary>
    public Gold GetGoldPrice(int count) => Gold.ValueOf(PriceOf(count, row => row.goldPrice));
    public Crystal GetCrystalPrice(int count) => Crystal.ValueOf(PriceOf(count, row => row.crystalPrice));

    long PriceOf(int count, Func<BuildingTicks, int> price) => Enumerable.Range(ticks, count)
        .Sum(tick => (long)MathF.Round(Building.TierMultiplier * price(BuildingTicksRepository.Instance.GetBuildingTicksByTicks(tick)!), MidpointRounding.ToEven));

    public void Invest(int n) => ticks += n;

    public void CheckStartUpgrade()
    {
        if (NextLevel is { } next && ticks >= next.NeededToLevel) SetupTimer(TimeSpan.FromSeconds(Building.UpgradeTime));
    }

    void SetupTimer(TimeSpan time)
    {
        upgradeTimer = Timer.For(time);
        upgradeTimer.Task!.Then(UpgradeFinish);
        BuildingController.Instance.StartBuildingUpgrade(this);
    }

    void UpgradeFinish() => BuildingController.Instance.BuildingUpgradeReady(this);

    public void LevelUp()
    {
        level++;
        upgradeTimer?.Cancel();
    }

    public void Reinstance() => upgradeTimer?.Resume(SetupTimer, UpgradeFinish);
}
