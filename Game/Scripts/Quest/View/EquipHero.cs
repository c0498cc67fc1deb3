namespace NSQuest.View;

using System.Globalization;
using System.Numerics;
using NSBuilding;
using NSConsumables;
using NSConsumables.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSInventory;
using NSQuest.Model;
using NSQuest.Save;
using NSTutorial;

/// <summary>A heroine as she stands there: how far she has come, what she wears and what she can do. Arrows lead to the others.</summary>
public sealed class EquipHero : PanelView
{
    const string InfoLibraryEntryId = "Equipment";

    [Authored] LeastSize screen;
    [Authored] RectTransform page, standing, aboutHer, window;
    [Authored] CharacterPrefabHolder characterPrefabHolder;
    [Authored] Label heroName, typeName, factionName, heroLevel, levelWord, heroExperience, levelUpBlockedText, power, gearBonusText;
    [Authored] Image heroType;
    [Authored] Slider heroExperienceSlider;
    [Authored] SceneObject arrows, gearBonus, gearHint;
    [Authored] Button herroAddExperienceButton, herroAddPowerButton;
    [Authored] TabBar tabs;
    [Authored] OnOffButton equipmentButton, skillsButton;
    [Authored] Dot equipmentUpgradeNotification, skillNotification;
    [Authored] UIView gearPage, skillPage;
    [Authored] GearCard gearCard;
    [Authored] SkillCard skillCard;
    [Authored] Image star;
    [Authored] HeroFoot foot;
    [Authored] ChangeEquipment changeEquipment;
    [Authored] IncreaseExperienceWindow increaseExperienceWindow;
    [Authored] IncreasePowerWindow increasePowerWindow;
    readonly List<GearCard> gearCards = [];
    readonly List<SkillCard> skillCards = [];
    readonly List<Image> stars = [];
    QuestHero? questHero;
    List<QuestHero> heroes = [];

    static readonly List<string> experienceKinds = [nameof(HeroAddExperience)], powerKinds = [nameof(HeroAddPower)];
    static QuestHeroes Roster => QuestController.Instance.Quests.QuestHeroes;

    bool IsAtHome => Roster.InShop.Contains(questHero!);
    bool IsOwned => Roster.All.Contains(questHero!);
    public QuestHero? QuestHero => questHero;
    /// <summary>Hires her, when she can be.</summary>
    public SceneObject RecruitButton => foot.BuyHerButton;
    /// <summary>Leads back to what she wears; none while that is seen.</summary>
    public SceneObject? GearTab => gearPage.Object.Active ? null : equipmentButton.Object;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        QuestController.Instance.Attach(this);
        InventoryController.Instance.Attach(this);
        tabs.Add(equipmentButton, gearPage);
        tabs.Add(skillsButton, skillPage);
        equipmentUpgradeNotification.Ask(() => Sign.Teal(questHero != null && IsAtHome && questHero.CanUpgradeEquipment));
        skillNotification.Ask(() => Sign.Teal(questHero != null && IsAtHome && questHero.CanUnlockNextSkill));
    }

    /// <summary>On a screen higher than wide she looks over the window instead of standing beside it.</summary>
    protected override void WhenResized()
    {
        const float edge = 24;
        var isHigh = Rect.Size.X < Rect.Size.Y;
        screen.Least = isHigh ? new Vector2(1440, 1560) : new Vector2(1920, 1080);
        page.SizeDelta = new Vector2(isHigh ? 1440 : 1920, 0);
        standing.AnchoredPosition = isHigh ? new Vector2(320, 630) : Vector2.Zero;
        aboutHer.AnchoredPosition = isHigh ? new Vector2(344, edge + window.Size.Y) : new Vector2(edge);
        window.AnchorMin = window.AnchorMax = window.Pivot = isHigh ? new Vector2(0.5f, 0) : new Vector2(1, 0.5f);
        window.AnchoredPosition = isHigh ? new Vector2(0, edge) : new Vector2(-edge, -32);
    }

    [ObserverMethod]
    void OnOpenEquipHero(QuestHero hero, List<QuestHero> order)
    {
        if (!IsOpen)
        {
            Open();
            tabs.Open();
            changeEquipment.Hide();
        }
        var isShown = questHero == hero;
        (questHero, heroes) = (hero, order);
        // Her picture may be there at once.
        if (!isShown) characterPrefabHolder.Setup(hero.GetID() + "_UI", ShowFace);
        if (TakeOffStrangeGear(hero)) return;
        increaseExperienceWindow.Hide();
        increasePowerWindow.Hide();
        ShowPerson(hero);
        ShowExperience(hero);
        ShowGear(hero);
        ShowSkills(hero);
        foot.Setup(hero);
        ShowFace();
        if (!IsOwned && hero.IsReadyToBuy) QuestController.Instance.ReadyToBuyHeroSeen(hero);
    }

    /// <summary>What the tables no longer let her wear. True when there was some; then this view was filled again already.</summary>
    static bool TakeOffStrangeGear(QuestHero hero)
    {
        if (hero.Slots.Find(worn => hero.SlotOf(worn)?.Accepts(worn.Value.Blueprint.Type) != true) is not { } strange) return false;
        QuestController.Instance.HeroUnequpCraftedItem(hero, hero.SlotOf(strange) ?? new ListListModelString { id = strange.GetID() }, strange.Value);
        return true;
    }

    void ShowPerson(QuestHero hero)
    {
        heroName.SetLocalize(hero.GetID());
        heroType.LoadSprite(hero.Customer.Type);
        typeName.SetLocalize(hero.Customer.Type);
        factionName.SetLocalize(hero.GetID() + "_Race");
        power.Text = hero.Power.ToString(CultureInfo.InvariantCulture);
        arrows.SetActive(heroes.Count > 1);
        if (heroes.Count > 1) CharacterPrefabHolder.Expect(Beside(-1).GetID() + "_UI", Beside(1).GetID() + "_UI");
        Fill(star, stars, Enumerable.Range(0, hero.SkillsCount), (_, _) => { });
        herroAddPowerButton.Interactable = IsOwned && hero.PowerBoost < QuestSystemRepository.Instance.QuestSystem.HeroMaxPowerBoost && HeldConsumables.Any(powerKinds);
    }

    /// <summary>Who rests has her eyes closed.</summary>
    void ShowFace()
    {
        if (characterPrefabHolder.Object.First<Figure>() is { } figure) figure.Face = questHero!.Resting ? "Blink" : "Idle";
    }

    void ShowExperience(QuestHero hero)
    {
        var (level, next) = (hero.Level, hero.NextLevel);
        heroLevel.Text = level.GetID();
        levelWord.SetLocalize("LevelNumber", level.GetID());
        var isBlocked = hero.IsMaxLevel || hero.IsMaxLevelByBuilding;
        herroAddExperienceButton.Interactable = IsOwned && !isBlocked && HeldConsumables.Any(experienceKinds);
        heroExperienceSlider.Value = isBlocked ? 1 : hero.LevelShare(hero.Experience);
        if (isBlocked) heroExperience.SetLocalize("max");
        else heroExperience.SetLocalize(() => $"{hero.Experience - level.NeededToLevel}/{next.NeededToLevel - level.NeededToLevel}");
        levelUpBlockedText.Object.SetActive(hero.NeedsBuilding);
        if (BuildingController.Instance.Buildings.GetBuildingByHeroType(hero.Customer.Type) is { } guild)
            levelUpBlockedText.SetLocalize("RequiresLevel", LocalizationRepository.GetText(guild.GetID()), $"{hero.NextBuildingLevel}");
    }

    void ShowGear(QuestHero hero)
    {
        Fill(gearCard, gearCards, hero.Customer.Slots, (card, slot) => card.Setup(hero, slot, IsAtHome));
        gearBonusText.SetLocalize(() => $"{LocalizationRepository.GetText("GearBonus")} ({hero.GearBonusCount()}/{hero.Customer.Slots.Count})");
        gearBonus.SetActive(hero.IsGearBonus);
        gearHint.SetActive(!hero.IsGearBonus);
    }

    /// <summary>She learns them in their order.</summary>
    void ShowSkills(QuestHero hero)
    {
        var skills = hero.Customer.Skills.Select(SkillRepository.Instance.GetByID).OfType<SkillModel>().Where(row => row.Skill != null);
        Fill(skillCard, skillCards, skills, (card, skill) =>
        {
            var index = hero.Customer.Skills.IndexOf(skill.GetID());
            if (index < hero.SkillsCount) card.SetupUnlocked(hero, skill);
            else if (index == hero.SkillsCount && IsAtHome) card.SetupUnlocking(hero, skill);
            else card.SetupInactive(hero, skill);
        });
    }

    public void OpenChangeEquipment(ListListModelString slot) => changeEquipment.Open(questHero!, slot);

    // ---- what happens meanwhile

    void ShowAgain(QuestHero hero)
    {
        if (IsOpen && hero == questHero) OnOpenEquipHero(Roster.GetQuestHero(hero.GetID()) ?? hero, heroes);
    }

    [ObserverMethod] void OnEqupiHeroSelectEquipmen() => tabs.Open(equipmentButton);
    [ObserverMethod] void OnHeroEquipCraftedItem(QuestHero hero) => ShowAgain(hero);
    [ObserverMethod] void OnHeroUnequpCraftedItem(QuestHero hero) => ShowAgain(hero);

    [ObserverMethod]
    void OnBuyHero(QuestHero hero)
    {
        ShowAgain(hero);
        if (!IsOpen) return;
        Celebration.Instance.Show(characterPrefabHolder.Rect, "HeartRises", size: 1.4f);
        characterPrefabHolder.Object.First<Figure>()?.Play("Thanks");
    }

    /// <summary>By a book or an elixir.</summary>
    [ObserverMethod]
    void OnHeroChangedStats(QuestHero hero)
    {
        ShowAgain(hero);
        if (IsOpen && hero == questHero) characterPrefabHolder.Object.First<Figure>()?.Play("Thanks", whenDone: ShowFace);
    }

    [ObserverMethod]
    void OnUnlockSkill(QuestHero hero, SkillModel skill)
    {
        ShowAgain(hero);
        if (!IsOpen || skillCards.Find(card => card.Object.Active && card.Skill == skill) is not { } learned) return;
        Celebration.Instance.Show(learned.Icon, "WorkerLearns", size: 0.8f);
        characterPrefabHolder.Object.First<Figure>()?.Play("Thanks", whenDone: ShowFace);
    }

    /// <summary>Whatever the player is doing for her goes on.</summary>
    [ObserverMethod]
    void OnHeroRestFinished(QuestHero hero)
    {
        if (!IsOpen || hero != questHero) return;
        foot.Setup(hero);
        ShowFace();
    }

    /// <summary>A purchase may arrive late.</summary>
    [ObserverMethod]
    void OnPutConsumable(string id, long amount)
    {
        if (!IsOpen) return;
        ShowPerson(questHero!);
        ShowExperience(questHero!);
        foot.Setup(questHero!);
    }

    [ObserverMethod]
    void OnOpenHeroAddExperience(StringStack stack)
    {
        ConsumableController.Instance.CloseConsumablePanel();
        increaseExperienceWindow.Setup(questHero!, stack);
    }

    [ObserverMethod]
    void OnOpenHeroAddPower(StringStack stack)
    {
        ConsumableController.Instance.CloseConsumablePanel();
        increasePowerWindow.Setup(questHero!, stack);
    }

    // ---- the player

    QuestHero Beside(int step) => heroes[(heroes.IndexOf(questHero!) + step + heroes.Count) % heroes.Count];
    void Page(int step) => QuestController.Instance.OpenEquipHero(Beside(step), heroes);
    void OnTapNextHero() => Page(1);
    void OnTapPreviousHero() => Page(heroes.Contains(questHero!) ? -1 : 0);
    void OnTapInfo() => TutorialController.Instance.ShowLibraryEntry(InfoLibraryEntryId);
    void OnTapHeroAddExperience() => ConsumableController.Instance.OpenConsumablePanel(experienceKinds, QuestController.Instance.OpenHeroAddExperience);
    void OnTapHeroAddPower() => ConsumableController.Instance.OpenConsumablePanel(powerKinds, QuestController.Instance.OpenHeroAddPower);

    /// <summary>Whatever led here is still open.</summary>
    protected override void OnTapClose() => Close();
}
