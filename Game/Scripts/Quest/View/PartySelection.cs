namespace NSQuest.View;

using System.Numerics;
using NSConsumables;
using NSConsumables.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSInventory;
using NSQuest.Model;
using NSQuest.Save;

/// <summary>Who goes on a quest. Everything it promises is what the quest will reckon with.</summary>
public sealed class PartySelection : PanelView
{
    const float LeaveSeconds = 0.9f;

    [Authored] HeroWindow heroWindow;
    [Authored] List<HeroView> heroViews = [];
    [Authored] Label partySizeInfoText;
    [Authored] PartyOutlook outlook;
    [Authored] PartyQuest quest;
    [Authored] Button startQuestButton, questBoostButton;
    [Authored] SceneObject questBoost, nobody;
    [Authored] Image questBoostImage;
    [Authored] Label questBoostName, questBoostInfo;
    [Authored] Dot boostNotification;
    [Authored] OpacityGroup screen;
    [Authored] RectTransform atHome;
    [Authored] HealAllCharactersCard healAllCharactersCard;
    [Authored] HealAllCharactersWindow healAllCharactersWindow;
    readonly List<HeroWindow> heroWindowList = [];
    QuestInstance questInstance = null!;
    ConsumableModel? boost;
    int availableHeroes;

    static Quests Quests => QuestController.Instance.Quests;
    static readonly List<string> questConsumables = [nameof(QuestPowerBoost), nameof(QuestSpeedBoost), nameof(QuestExperienceBoost), nameof(QuestComponentsBoost)];

    public List<QuestHero> GetQuestHeroes() => [.. heroViews.Select(view => view.QuestHero).OfType<QuestHero>()];

    protected override void WhenCreated()
    {
        base.WhenCreated();
        heroViews.Reverse(); // They are drawn from right to left, and filled from left to right.
        QuestController.Instance.Attach(this);
        InventoryController.Instance.Attach(this);
        boostNotification.Ask(() => Sign.Red(boost == null && HeldConsumables.Any(questConsumables)));
    }

    /// <summary>On a screen higher than wide those at home stand below the party instead of beside it.</summary>
    protected override void WhenResized()
    {
        var isHigh = Rect.Size.X < Rect.Size.Y;
        screen.Rect.SizeDelta = isHigh ? new Vector2(1456, 1577) : new Vector2(1920, 1080);
        atHome.SizeDelta = isHigh ? new Vector2(1408, 473) : new Vector2(432, 1032);
    }

    [ObserverMethod]
    void OnOpenPartySelectionWindow(QuestInstance instance)
    {
        Open();
        screen.Interactable = true;
        (questInstance, boost) = (instance, null);
        if (instance.IsBossFightReady) SoundController.Instance.PlaySound("Boss");
        ShowPlaces(0);
        healAllCharactersCard.Show();
        healAllCharactersWindow.Hide();
        quest.Setup(instance);
        outlook.Setup(instance);
        ShowHeroes();
        Refresh();
    }

    /// <summary>They open one after the other with the level of the best heroine.</summary>
    /// <param name="from">Those before it keep whoever stands there.</param>
    void ShowPlaces(int from)
    {
        var required = QuestSystemRepository.Instance.QuestSystem.HeroLevelRequiredSlots;
        var closed = required.FindIndex(level => Quests.MaxHeroLevel < level);
        availableHeroes = closed < 0 ? heroViews.Count : closed;
        partySizeInfoText.Object.SetActive(closed >= 0);
        if (closed >= 0) partySizeInfoText.SetLocalize("PartySizeInfo", $"{required[closed]}");
        for (var i = from; i < heroViews.Count; i++)
        {
            if (i < availableHeroes) heroViews[i].SetReady();
            else if (i == availableHeroes) heroViews[i].SetLocked(i);
            else heroViews[i].SetUnavailable();
        }
    }

    /// <summary>The line beside the title already does.</summary>
    public void SayWhatOpensPlaces() => InfoText.Instance.Refuse(partySizeInfoText.Text, "lock");

    /// <summary>Whoever is at home and not in the party yet: first those who can go, the strongest on top.</summary>
    void ShowHeroes()
    {
        var heroes = Quests.QuestHeroes.InShop.Except(GetQuestHeroes()).OrderBy(hero => hero.Resting).ThenByDescending(hero => hero.Power);
        Fill(heroWindow, heroWindowList, heroes, (card, hero) =>
        {
            if (hero.Resting) card.SetupResting(hero, () => OpenEquipHero(hero));
            else card.Setup(hero, () => AddQuestHeroToParty(card));
        });
    }

    void AddQuestHeroToParty(HeroWindow card)
    {
        if (heroViews.Take(availableHeroes).FirstOrDefault(view => view.QuestHero == null) is not { } free) return;
        free.SetHero(card.QuestHero!);
        card.Hide();
        Refresh();
    }

    public void RemoveQuestHeroFromParty(HeroView view)
    {
        view.SetReady();
        ShowHeroes();
        Refresh();
    }

    public void OpenEquipHero(QuestHero hero)
    {
        QuestController.Instance.OpenEquipHero(hero, GetQuestHeroes());
        QuestController.Instance.EqupiHeroSelectEquipmen();
    }

    void Refresh()
    {
        var (party, effect) = (GetQuestHeroes(), boost?.Consumable);
        startQuestButton.Interactable = outlook.Show(party, effect) && party.Count > 0;
        quest.Show(party, effect);
        var lessons = effect is QuestExperienceBoost rations ? rations.Modifier : 1;
        foreach (var view in heroViews) view.UpdateExperience(party.Largest<SquadExtraExp>(1) * questInstance.Experience * lessons, lessons != 1);
        nobody.SetActive(party.Count == Quests.QuestHeroes.InShop.Count);
        questBoost.SetActive(boost != null);
        questBoostButton.Object.SetActive(boost == null);
        questBoostButton.Interactable = HeldConsumables.Any(questConsumables);
    }

    // ---- one boost

    void OnTapAddBooster() => ConsumableController.Instance.OpenConsumablePanel(questConsumables, QuestController.Instance.AddQuestBoost);

    [ObserverMethod]
    void OnAddQuestBoost(StringStack stack)
    {
        boost = ConsumableRepository.Instance.GetByID(stack.Item);
        questBoostImage.LoadSprite(stack.Item);
        questBoostName.SetLocalize(stack.Item, "1");
        questBoostInfo.SetLocalize(stack.Item + "_short");
        ConsumableController.Instance.CloseConsumablePanel();
        Refresh();
    }

    void OnTapRemoveBooster()
    {
        boost = null;
        Refresh();
    }

    // ---- off they go

    void OnTapStartQuest()
    {
        QuestController.Instance.StartQuest(questInstance, GetQuestHeroes(), boost?.Consumable);
        SoundController.Instance.PlaySound("StartQuest");
        SoundController.Instance.PlaySound("PartyLeaves");
        screen.Interactable = false;
        foreach (var view in heroViews) view.WalkOff(LeaveSeconds);
        After(LeaveSeconds, Close);
    }

    /// <summary>Back to the quest board.</summary>
    protected override void OnTapClose() => Close();

    void OnTapOpenHealAllCharacterWindow() => healAllCharactersWindow.Show();

    // ---- what happens meanwhile

    [ObserverMethod]
    void OnHeroRestFinished(QuestHero hero)
    {
        if (IsOpen && screen.Interactable) ShowHeroes();
    }

    [ObserverMethod]
    void OnPutConsumable(string id, long amount)
    {
        if (IsOpen && screen.Interactable) Refresh();
    }

    [ObserverMethod] void OnHeroEquipCraftedItem(QuestHero hero) => PowerChanged();
    [ObserverMethod] void OnHeroUnequpCraftedItem(QuestHero hero) => PowerChanged();
    [ObserverMethod] void OnHeroChangedStats(QuestHero hero) => PowerChanged();
    [ObserverMethod] void OnUnlockSkill(QuestHero hero, SkillModel skill) => PowerChanged();

    void PowerChanged()
    {
        if (!IsOpen || !screen.Interactable) return;
        foreach (var view in heroViews) view.UpdatePower();
        ShowPlaces(availableHeroes);
        ShowHeroes();
        Refresh();
    }
}
