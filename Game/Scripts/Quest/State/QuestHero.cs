namespace NSQuest.Save;

using NSBuilding;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCustomer;
using NSCustomer.Model;
using NSQuest.Model;

/// <summary>A heroine the player has met, and how far she has come. Shards open things for her but are never spent.</summary>
public sealed class QuestHero : Model
{
    [Saved] string id = "";
    [Saved] int shards;
    [Saved] long experience;
    [Saved] Timer? timer;
    Customer? customer;

    QuestHero() { }

    public QuestHero(Customer customer)
    {
        id = customer.GetID();
        this.customer = customer;
    }

    public override string GetID() => id;
    public Customer Customer => customer ??= CustomersRepository.Instance.GetByID(id)!;

    public int Shards => shards;
    public bool IsReadyToBuy => shards >= QuestSystemRepository.Instance.QuestSystem.GetShardsToUnlockHero(id);
    public void AddShards(int amount) => shards += amount;

    public long Experience => experience;
    public HeroLevel Level => HeroLevelRepository.Instance.GetLevel(experience)!;
    HeroLevel? LevelOf(int level) => HeroLevelRepository.Instance.GetByID($"{level}");

    /// <summary>As far as the house of her kind can train her.</summary>
    long MaxExperience =>
        (LevelOf(BuildingController.Instance.Buildings.GetHeroTypeMaxLevel(Customer.Type)) ?? LevelOf(Level.LevelNumber + 1) ?? Level).NeededToLevel;

    public void AddExperince(int amount)
    {
        experience = Math.Max(0, Math.Min(MaxExperience, experience + amount));
        QuestController.Instance.QuestHeroAddExperince(this);
    }

    public long Power => (long)(Customer.PowerMultiplier * Level.BasePower + Customer.StartingPower);

    // Skills can't be learned yet, and gear isn't made yet.
    public bool CanUnlockNextSkill => false;
    public bool CanUpgradeEquipment => false;

    // ---- after a quest she rests

    public Timer? Timer => timer;
    public bool Resting => timer is { Completed: false };

    public void StartRestTime(TimeSpan time)
    {
        timer = Timer.For(time);
        timer.Task!.Then(RestFinished);
    }

    void RestFinished() => QuestController.Instance.HeroRestFinished(this);
    public void Reinstance() => timer?.Resume(StartRestTime, RestFinished);
}
