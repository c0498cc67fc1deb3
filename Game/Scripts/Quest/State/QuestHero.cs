namespace NSQuest.Save;

using NSBuilding;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCraft.Save;
using NSCustomer;
using NSCustomer.Model;
using NSInventory;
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
    [NotSaved] List<Skill>? skills;

    QuestHero() { }

    public QuestHero(Customer customer)
    {
        id = customer.GetID();
        this.customer = customer;
    }

    public override string GetID() => id;
    public Customer Customer => customer ??= CustomersRepository.Instance.GetByID(id)!;

    public int Shards => shards;
    public bool IsReadyToBuy => shards >= Rules.GetShardsToUnlockHero(id);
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
    /// <summary>A larger house could teach her more.</summary>
    public bool NeedsBuilding => IsMaxLevelByBuilding && !IsMaxLevel;
    public int NextBuildingLevel => (BuildingController.Instance.Buildings.GetBuildingByHeroType(Customer.Type)?.Level ?? 0) + 1;
    public long MaxExperience => (LevelOf(MaxBuildingLevel) ?? NextLevel).NeededToLevel;

    public long ExperienceWith(int amount) => Math.Max(0, Math.Min(MaxExperience, experience + amount));

    /// <summary>How much of her level she would have done with that experience.</summary>
    public float LevelShare(long experience) => LevelShare(experience, Level);
    public static float LevelShare(long experience, HeroLevel level) => LevelOf(level.LevelNumber + 1) is { } next
        ? (float)(experience - level.NeededToLevel) / (next.NeededToLevel - level.NeededToLevel) : 1;

    public void AddExperince(int amount)
    {
        experience = ExperienceWith(amount);
        QuestController.Instance.QuestHeroAddExperince(this);
    }

    // ---- power

    static QuestSystem Rules => QuestSystemRepository.Instance.QuestSystem;

    public int PowerBoost => powerBoost;
    public void AddPowerBoost(int amount) => powerBoost += amount;
    public float HeroPower => Customer.PowerMultiplier * Level.BasePower + Customer.StartingPower + powerBoost;
    public float GearPower => (IsGearBonus ? Rules.HeroGearBonusMultiplier : 1) * slots.Sum(slot => slot.Value.Power) * GetSkillModifier<SelfGearPower>(1);
    public long Power => (long)((HeroPower + GearPower) * GetSkillModifier<SelfPower>(1));

    /// <summary>Every place holds what suits her best.</summary>
    public bool IsGearBonus => GearBonusCount() == Customer.Slots.Count;
    public int GearBonusCount() => slots.Count(slot => SlotOf(slot)?.BreakingClass(slot.Value.Blueprint.Type) == GearSlots.Safest);

    // ---- gear

    public List<KeyCraftedItemPair> Slots => [.. slots];
    public CraftedItem? Worn(ListListModelString slot) => slots.Find(worn => worn.GetID() == slot.GetID())?.Value;
    /// <summary>None when the place is gone from the tables.</summary>
    public ListListModelString? SlotOf(KeyCraftedItemPair worn) => Customer.Slots.Find(slot => slot.GetID() == worn.GetID());

    /// <summary>What lay there before returns to the inventory.</summary>
    public void Equip(KeyCraftedItemPair slotCraftedItem)
    {
        if (slots.Find(worn => worn.GetID() == slotCraftedItem.GetID()) is { } old)
        {
            slots.Remove(old);
            InventoryController.Instance.PutCraftedItems(old.Value, 1);
        }
        slots.Add(slotCraftedItem);
    }

    public void Unequip(string slotId) => slots.RemoveAll(worn => worn.GetID() == slotId);

    public bool CanWear(CraftedItem item, ListListModelString slot) => item.Blueprint.Tier <= Level.MaxGearTear && slot.Accepts(item.Blueprint.Type);

    public bool CanUpgradeEquipment => Customer.Slots.Exists(CanUpgrade);

    /// <summary>Something fits the empty place, or is stronger than what she wears there and suits her best.</summary>
    public bool CanUpgrade(ListListModelString slot)
    {
        var worn = Worn(slot);
        return InventoryController.Instance.CraftedItems.GetAllStacks().Exists(stack => stack.Amount > 0 && CanWear(stack.Item, slot)
            && (worn == null || (stack.Item.Power > worn.Power && slot.List[0].List.Contains(stack.Item.Blueprint.Type))));
    }

    // ---- skills

    public int SkillsCount => skillsCount;
    public List<Skill> Skills => skills ??= [.. Customer.Skills.Take(skillsCount).Select(SkillRepository.Instance.GetByID).Select(row => row?.Skill).OfType<Skill>()];
    public bool CanUnlockNextSkill => skillsCount < Customer.Skills.Count && shards >= Rules.GetShardsToUnlockSkills(id, skillsCount);

    public void UnlockSkill(SkillModel skillModel)
    {
        if (skillModel.Skill is { } skill) Skills.Add(skill);
        skillsCount++;
    }

    public float GetSkillModifier<T>(float defaultValue) where T : Skill => Skills.OfType<T>().FirstOrDefault()?.Modifier ?? defaultValue;

    /// <summary>Drawn anew each time.</summary>
    public bool SkillSelfExpWhileInjured => GetSkillModifier<SelfExpWhileInjured>(-1) >= Chance.Value;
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
