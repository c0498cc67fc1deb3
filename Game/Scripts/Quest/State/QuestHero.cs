namespace NSQuest.Save;

using NSBuilding;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCraft.Save;
using NSCustomer;
using NSCustomer.Model;
using NSQuest.Model;

/// <summary>A heroine the player has met, and how far she has come. Shards open things for her but are never spent.</summary>
public sealed class QuestHero : Model
{
    [Saved] string id = "";
    [Saved] int shards;
    [Saved] long experience;
    /// <summary>Of the last rest, in seconds.</summary>
    [Saved] long restTime;
    [Saved] Timer? timer;
    [Saved] int skillsCount, powerBoost;
    [Saved] List<KeyCraftedItemPair> slots = [];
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

    // ---- experience

    public long Experience => experience;
    public HeroLevel Level => HeroLevelRepository.Instance.GetLevel(experience)!;
    static HeroLevel? LevelOf(int level) => HeroLevelRepository.Instance.GetByID($"{level}");
    public bool IsMaxLevel => LevelOf(Level.LevelNumber + 1) == null;
    public HeroLevel NextLevel => LevelOf(Level.LevelNumber + 1) ?? Level;

    /// <summary>As far as the house of her kind can train her.</summary>
    public int MaxBuildingLevel => BuildingController.Instance.Buildings.GetHeroTypeMaxLevel(Customer.Type);
    public bool IsMaxLevelByBuilding => Level.LevelNumber >= MaxBuildingLevel;
    public int NextBuildingLevel => 1;
    public long MaxExperience => (LevelOf(MaxBuildingLevel) ?? NextLevel).NeededToLevel;

    public void AddExperince(int amount)
    {
        experience = Math.Max(0, Math.Min(MaxExperience, experience + amount));
        QuestController.Instance.QuestHeroAddExperince(this);
    }

    // ---- power

    public int PowerBoost => powerBoost;
    public void AddPowerBoost(int amount) => powerBoost += amount;
    public float HeroPower => Customer.PowerMultiplier * Level.BasePower + Customer.StartingPower + powerBoost;
    public float GearPower => 0;
    public bool IsGearBonus => false;
    public int GearBonusCount() => 0;
    public long Power => (long)(HeroPower + GearPower);

    // ---- gear

    public List<KeyCraftedItemPair> Slots => [.. slots];
    public bool CanUpgradeEquipment => false;
    /// <summary>What lay there before returns to the inventory.</summary>
    public void Equip(KeyCraftedItemPair slotCraftedItem) => slots.Add(slotCraftedItem);
    public void Unequip(string slotId) => slots.RemoveAll(slot => slot.GetID() == slotId);

    // ---- skills

    public int SkillsCount => skillsCount;
    public List<Skill> Skills => [];
    public bool CanUnlockNextSkill => false;
    public void UnlockSkill(SkillModel skillModel) => skillsCount++;
    public float GetSkillModifier<T>(float defaultValue) where T : Skill => Skills.OfType<T>().FirstOrDefault()?.Modifier ?? defaultValue;

    /// <summary>Drawn anew each time.</summary>
    public bool SkillSelfExpWhileInjured => false;
    public float SkillSelfExtraExpModifier => GetSkillModifier<SelfExtraExp>(1);
    public float SkillRestTimeModifier => GetSkillModifier<SelfRestTime>(1);
    public float SkillSelfGearBreakModifier => GetSkillModifier<SelfGearBreak>(1);
    public float InjuryModifier => GetSkillModifier<SelfInjury>(1);
    public float SkillShopSuggestEnergyModifier => GetSkillModifier<ShopSuggestEnergy>(1);
    public float SkillShopDiscountEnergyModifier => GetSkillModifier<ShopDiscountEnergy>(1);
    public float SkillShopSurchargeEnergyModifier => GetSkillModifier<ShopSurchargeEnergy>(1);
    public float SkillShopSmallTalkModifier => GetSkillModifier<ShopSmallTalk>(1);
    public float SkillShopDiscountPriceModifier => GetSkillModifier<ShopDiscountPrice>(1);
    public float SkillShopSurchargePriceModifier => GetSkillModifier<ShopSurchargePrice>(1);

    // ---- after a quest she rests

    public long RestTime => restTime;
    public Timer? Timer => timer;
    public bool Resting => timer is { Completed: false };

    public void StartRestTime(long seconds)
    {
        restTime = seconds;
        SetupTimer(TimeSpan.FromSeconds(seconds));
    }

    void SetupTimer(TimeSpan time)
    {
        timer = Timer.For(time);
        timer.Task!.Then(TimerFinish);
    }

    void TimerFinish() => QuestController.Instance.HeroRestFinished(this);
    public void Reinstance() => timer?.Resume(SetupTimer, TimerFinish);
    public void InstantRest() => timer?.Complete();

    public bool Rush()
    {
        if (timer == null || !CurrenciesController.Instance.Take(TimeToCrystalRepository.Instance.GetCrystalPrice(timer), this)) return false;
        timer.Complete();
        return true;
    }
}
