namespace NSTutorial.Model;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSCraft;
using NSCraft.Save;
using NSCustomer;
using NSInventory;
using NSQuest;
using NSQuest.Save;
using NSQuest.View;
using NSTutorial.View;

// Somebody who fetches what the town doesn't have.

public sealed class Quests_02_HireVirid : TutorialStep
{
    public const string ViridId = "Virid";

    public Quests_02_HireVirid()
    {
        EnsureViridIsQuestHero();
        OnceInShop(() =>
        {
            Hear(UIController.Instance);
            Lead(Place.At("the recruit button", () => Portrait?.RecruitButton), CardIn<HeroesPanel>(), Place.On<TutorialLockButtonCharacters>());
            When(() => IsViridHired, GoOn<Quests_03_EquipVirid>);
        });
    }

    [ObserverMethod] void OnOpenCharactersPanel() => Tutorial.FindObject<Characters>()?.OnTapHeroes();

    /// <summary>Her card hangs in several panels.</summary>
    public static Place CardIn<T>() where T : Component =>
        Place.On<HeroWindow>(card => card.Customer.GetID() == ViridId && card.Object.InParents<T>() != null);

    /// <summary>The page of any other heroine looks the same.</summary>
    public static EquipHero? Portrait => Tutorial.FindObject<EquipHero>() is { IsOpen: true } page && page.QuestHero == Virid ? page : null;

    public static QuestHero? Virid => QuestController.Instance.Quests.QuestHeroes.GetQuestHero(ViridId);
    public static bool IsViridHired => QuestController.Instance.Quests.QuestHeroes.All.Exists(hero => hero.GetID() == ViridId);

    /// <summary>Also in a save that has lost her.</summary>
    public static void EnsureViridIsQuestHero()
    {
        if (Virid != null) return;
        Furniture_07_BuyRack.GrantTutorialHero(ViridId);
        CustomerController.Instance.Customers.IntroCompleted(ViridId);
    }
}

/// <summary>Nobody in armour as thin as hers goes into a forest.</summary>
public sealed class Quests_03_EquipVirid : TutorialStep
{
    const string Armor = "Armor", TemporaryArmorBlueprintId = "Armor_1_1";

    public Quests_03_EquipVirid()
    {
        if (!Quests_02_HireVirid.IsViridHired)
        {
            GoOn<Quests_02_HireVirid>();
            return;
        }
        GrantTemporaryArmorIfNeeded();
        Hear(UIController.Instance);
        Lead(
            Place.On<GearCardItem>(card => card.CraftedItem.Id == TemporaryArmorBlueprintId).If(() => Quests_02_HireVirid.Portrait != null),
            Place.On<GearCard>(card => card.Slot.List.Exists(wear => wear.List.Contains(Armor))).If(() => Quests_02_HireVirid.Portrait != null),
            Place.At("the page of what she wears", () => Quests_02_HireVirid.Portrait?.GearTab),
            Quests_02_HireVirid.CardIn<HeroesPanel>(),
            Place.On<TutorialLockButtonCharacters>());
        When(() => Quests_02_HireVirid.Virid!.Slots.Exists(slot => slot.Value.Blueprint.Type == Armor), GoOn<Quests_04_CloseEquipHero>);
    }

    [ObserverMethod] void OnOpenCharactersPanel() => Tutorial.FindObject<Characters>()?.OnTapHeroes();

    /// <summary>The player may have sold it.</summary>
    static void GrantTemporaryArmorIfNeeded()
    {
        if (Quests_02_HireVirid.Virid!.Slots.Count > 0 || InventoryController.Instance.CraftedItems.GetAllStacks().Exists(s => s.Item.Id == TemporaryArmorBlueprintId)) return;
        var armor = BlueprintRepository.Instance.GetByID(TemporaryArmorBlueprintId)!;
        InventoryController.Instance.PutCraftedItems(new CraftedItem(armor, BlueprintQualityRepository.Instance.BasicQuality), 1);
    }
}

public sealed class Quests_04_CloseEquipHero : TutorialStep
{
    public Quests_04_CloseEquipHero()
    {
        Lead(Place.On<TutorialCloseButton>());
        When(() => Tutorial.FindObject<TutorialCloseButton>() == null, () =>
        {
            UIController.Instance.ShowMainScreen();
            GoOn<Quests_05_Story_tut_08>();
        });
    }
}

public sealed class Quests_05_Story_tut_08 : TutorialStep
{
    public Quests_05_Story_tut_08()
    {
        Tutorial.TutorialHolder.RemoveLockButton(typeof(TutorialLockButtonQuests));
        GoOn<Quests_06_SendQuest>();
    }
}

/// <summary>The first quest, from the map to its end. Calling her home costs nothing this time.</summary>
public sealed class Quests_06_SendQuest : TutorialStep
{
    QuestRun? claimed;

    public Quests_06_SendQuest()
    {
        if (!Quests_02_HireVirid.IsViridHired) GoOn<Quests_02_HireVirid>();
        else if (Run == null && (QuestController.Instance.Quests.UnsettledRun != null || Quests_02_HireVirid.Virid!.Resting)) GoOn<Quests_07_BackToShop>();
        else OnceInShop(Begin);
    }

    static QuestRun? Run => QuestController.Instance.Quests.QuestRuns.Find(run => run.Includes(Quests_02_HireVirid.Virid!));

    void Begin()
    {
        Hear(QuestController.Instance);
        Hear(Tutorial);
        Lead(
            Place.On<TutorialQuestRushConfirmButton>().Saying("TutorialConfirmCompleteQuest").If(() => Run != null),
            Place.On<QuestSlot>(slot => slot.QuestRun != null && slot.QuestRun == Run).Saying("TutorialTapQuestMaterial").If(() => Run != null),
            Place.On<TutorialStartQuest>(),
            Quests_02_HireVirid.CardIn<PartySelection>().If(() => Run == null),
            Place.On<TutorialQuestOakOfAges>().If(() => Run == null),
            Place.On<TutorialLockButtonQuests>());
        When(() => Run is { Completed: true }, Claim);
    }

    /// <summary>The tap on her party opened the question whether to call her home.</summary>
    [ObserverMethod]
    void OnTutorialButtonClicked(Button button)
    {
        if (Run is { Running: true } && button.Object.InParents<QuestSlot>() != null) RushWindow.ForceFreeRush = true;
    }

    void Claim()
    {
        claimed = Run;
        StopLeading();
        Tutorial.HideTutorialTask();
        QuestController.Instance.ClaimQuestRun(claimed!);
    }

    [ObserverMethod]
    void OnCloseQuestResult()
    {
        if (claimed != null) GoOn<Quests_07_BackToShop>();
    }
}

public sealed class Quests_07_BackToShop : TutorialStep
{
    public Quests_07_BackToShop()
    {
        // Whoever closed the game over the result reads it first.
        When(() => QuestController.Instance.Quests.UnsettledRun == null, () => Lead(Place.On<TutorialShopButton>()));
        When(() => Keys.TopWindow == null, GoOn<Quests_08_Story_tut_09>);
    }
}
