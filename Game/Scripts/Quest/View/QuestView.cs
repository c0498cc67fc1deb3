namespace NSQuest.View;

using System.Globalization;
using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSInventory;
using NSQuest.Model;
using NSQuest.Save;

/// <summary>A place on an island: its quest is locked, for sale, or can be run, at times against its boss.</summary>
public sealed class QuestView : UIView
{
    [Authored] int questIndex;
    [Authored] Animator animator, questAnimator;
    [Authored] SceneObject locked, unlock, ready, readyQuest, readyBossQuest, store;
    [Authored] Button explore;
    [Authored] CurrencyView unlockPriceText;
    [Authored] List<Label> questName = [];
    [Authored] Label lockedInfoText, componentCountText, levelText, storageCountText, runsCountText;
    [Authored] Image componentIcon, ground;
    [Authored] Slider levelFill;
    Quest? quest;
    Action? tapAction;
    Tween? storePunch;

    static Quests Quests => QuestController.Instance.Quests;
    QuestInstance? Instance => Quests.GetQuestInstance(GetQuestId());

    public string GetQuestId() => quest?.GetID() ?? "";
    void OnTapQuest() => tapAction?.Invoke();

    protected override void WhenCreated() => QuestController.Instance.Attach(this);
    protected override void WhenEnabled() => questAnimator.SetTrigger("Refresh");

    [ObserverMethod]
    void OnSetQuestForIsland(Island island)
    {
        quest = QuestRepository.Instance.GetByID(island.Quests[questIndex]);
        Object.SetActive(quest != null);
        // The mist may just have parted for a place of the last island.
        animator.Rebind();
        Setup();
        questAnimator.SetTrigger("Refresh");
    }

    void Setup()
    {
        if (quest == null) return;
        foreach (var label in questName) label.SetLocalize(GetQuestId());
        var instance = Instance;
        var isLocked = instance == null && PlayerLevelController.Instance.CurrentLevel < quest.LevelRequired;
        locked.SetActive(isLocked);
        unlock.SetActive(instance == null && !isLocked);
        ready.SetActive(instance != null);
        animator.Object.SetActive(instance == null);
        animator.Require<OpacityGroup>().Alpha = isLocked ? 1 : 0.75f;
        if (instance != null) SetupReady(instance);
        else if (isLocked) SetupLocked(quest);
        else SetupUnlock(quest);
    }

    void SetupLocked(Quest quest)
    {
        lockedInfoText.SetLocalize("ReachLevel", $"{quest.LevelRequired}");
        tapAction = null;
    }

    void SetupUnlock(Quest quest)
    {
        explore.Interactable = true;
        unlockPriceText.SetupMissingColor(quest.GoldCost);
        tapAction = () => UIController.Instance.OpenBuyQuestionWindow(
            LocalizationRepository.GetText("BuyQuestRegion", LocalizationRepository.GetText(quest.GetID())),
            quest.CrystalPrice, () => QuestController.Instance.BuyQuest(quest, quest.CrystalPrice),
            quest.GoldCost, () => QuestController.Instance.BuyQuest(quest, quest.GoldCost), new Topic(quest.GetID()));
    }

    void SetupReady(QuestInstance instance)
    {
        var (component, isBoss) = (instance.Quest.Component, instance.IsBossFightReady);
        readyQuest.SetActive(!isBoss);
        readyBossQuest.SetActive(isBoss);
        ground.Sprite = Sprites.Find(isBoss ? "card-stored" : "card");
        componentIcon.LoadSprite(component);
        componentCountText.Text = $"{instance.ComponentReward.Min}-{instance.ComponentReward.Max}";
        levelText.Text = instance.Level.ToString(CultureInfo.InvariantCulture);
        var fights = instance.QuestLevel.FightsToBoss;
        runsCountText.Text = $"{instance.Runs}/{fights}";
        levelFill.Value = (float)instance.Runs / fights;
        var inventory = InventoryController.Instance;
        storageCountText.Text = $"{inventory.Components.Count(component)}/{inventory.Components.Capacity}";
        storageCountText.Color = inventory.IsComponentOnMaxAmount(component) ? ColorRepository.Of("MissingCurrency") : Theme.Current.Colour("ink");
        tapAction = () => QuestController.Instance.OpenPartySelectionWindow(instance);
    }

    /// <summary>The mist parts before the quest shows itself.</summary>
    [ObserverMethod]
    void OnQuestUnlocked(QuestInstance instance)
    {
        if (instance.GetID() != GetQuestId()) return;
        SoundController.Instance.PlaySound("UnlockQuest");
        explore.Interactable = false;
        animator.SetTrigger("Start");
        After(1, Setup);
    }

    [ObserverMethod]
    void OnClaimQuestRun(QuestRun run)
    {
        if (run.QuestInstance == Instance) Setup();
    }

    /// <summary>A party waits until there is: the full store shows itself.</summary>
    [ObserverMethod]
    void OnNoRoomFor(string component)
    {
        if (Instance?.Quest.Component != component) return;
        storePunch?.Kill();
        store.Transform.LocalScale = Vector3.One;
        storePunch = store.Transform.PunchScale(new Vector3(0.5f), 2, 3).RealTime();
    }
}
