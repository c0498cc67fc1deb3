namespace NSWorker.Save;

using NSBuilding;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSWorker.Model;

/// <summary>A hired worker. Experience is never spent; her workshop limits how far it takes her.</summary>
public sealed class WorkerInstance : Model
{
    [Saved] string id = "";
    [Saved] int level;
    [Saved] float xp;
    Worker? worker;

    WorkerInstance() { }

    public WorkerInstance(Worker worker)
    {
        id = worker.GetID();
        level = 1;
        this.worker = worker;
    }

    public override string GetID() => id;
    /// <summary>Her row is in the table.</summary>
    public bool IsKnown => (worker ??= WorkerRepository.Instance.GetByID(id)) != null;
    public Worker Worker => worker ??= WorkerRepository.Instance.GetByID(id)!;
    public int Level => level;
    public WorkerLevel WorkerLevel => WorkerLevelRepository.Instance.GetByID($"{level}")!;
    public WorkerLevel? NextWorkerLevel => WorkerLevelRepository.Instance.GetByID($"{level + 1}");
    public float CraftingSpeedBonus => WorkerLevel.CraftingSpeedBonus;
    public bool IsMaxLevel => NextWorkerLevel == null;
    public int MaxLevel => BuildingController.Instance.Buildings.GetWorkerMaxLevel(id);
    public bool IsMaxLevelByBuilding => level >= MaxLevel;
    public int Experience => (int)MathF.Round(xp, MidpointRounding.ToEven);

    /// <summary>Experience since her level, and how much there is from there to the next one; none when she can't go on.</summary>
    public (int Gained, int Needed)? Progress => NextWorkerLevel is { } next && !IsMaxLevelByBuilding
        ? (Experience - (int)WorkerLevel.NeededToLevel, (int)(next.NeededToLevel - WorkerLevel.NeededToLevel)) : null;

    /// <summary>What she needs to learn more, when her workshop holds her back and can grow.</summary>
    public string GetLimitText()
    {
        if (Progress != null || IsMaxLevel) return "";
        var lifting = Array.Find(Worker.Building.buildingLevels, row => row.Property is MaxWorkerLevel limit && limit.MaxLevel > level);
        return lifting == null ? "" : LocalizationRepository.GetText("RequiresLevel", LocalizationRepository.GetText(Worker.BuildingId), $"{lifting.LevelNumber}");
    }

    /// <summary>Lost when her workshop holds her back.</summary>
    public void AddXP(float amount)
    {
        if (IsMaxLevel || IsMaxLevelByBuilding) return;
        xp += amount;
        while (NextWorkerLevel is { } next && !IsMaxLevelByBuilding && Experience >= next.NeededToLevel)
        {
            level++;
            WorkerController.Instance.WorkerLevelUp(this);
        }
    }
}
