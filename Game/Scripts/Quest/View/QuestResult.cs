namespace NSQuest.View;

using System.Globalization;
using NSConsumables.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCraft.Save;
using NSIAP;
using NSInventory;
using NSQuest.Save;

/// <summary>What a party brings home, how everybody is, and what broke.</summary>
public sealed class QuestResult : UIView
{
    [Authored] SceneObject content, fail, repairs;
    [Authored] List<SceneObject> succes = [];
    [Authored] Label titleText, questName, lostText;
    [Authored] BossTrophy bossTrophy;
    [Authored] FallingBoss fallingBoss;
    [Authored] QuestReward reward;
    [Authored] List<QuestResultHeroView> heroes = [];
    [Authored] ItemRepairWindow itemRepairWindow;
    [Authored] CurrencyView repairAllGoldPrice, repairAllCrystalPrice;
    [Authored] Button repairAllConsumableButton;
    [Authored] Label repairAllConsumablePriceText;
    readonly List<QuestReward> rewards = [];
    Dictionary<QuestHero, KeyCraftedItemPair> brokenItems = [];

    protected override void WhenCreated()
    {
        QuestController.Instance.Attach(this);
        GameController.Instance.Attach(this);
        InventoryController.Instance.Attach(this);
    }

    /// <summary>The game was closed before the player had seen it, or decided about broken gear.</summary>
    [ObserverMethod]
    void OnGameStarted()
    {
        if (QuestController.Instance.Quests.UnsettledRun is not { } run) return;
        run.Lessons = [.. run.Heroes.Select(hero => new QuestLesson(hero, 0))];
        if (run.IsQuestRunSuccess) ShowSuccess(run);
        else OnQuestRunFail(run);
    }

    [ObserverMethod]
    void OnQuestRunSuccesfull(QuestRun run)
    {
        ShowSuccess(run);
        if (run.BossFight) ShowBoss(run);
    }

    void ShowSuccess(QuestRun run)
    {
        Open(run, "QuestSucces", run.BossFight ? "BossBeaten" : "QuestWon");
        var (component, gold) = (run.QuestInstance.Quest.Component, run.GoldReward);
        Fill(reward, rewards, [(component, (long)run.ComponentReward), (Gold.Id, gold.Value)], (card, row) => card.Setup(row.Item1, row.Item2));
    }

    /// <summary>The strongest moment that a place has.</summary>
    void ShowBoss(QuestRun run)
    {
        bossTrophy.Setup(run);
        fallingBoss.Fall(bossTrophy.Rise);
        questName.SetLocalize(run.NewLevel != null ? "BossOpensLevel" : "BossReturns");
    }

    [ObserverMethod] void OnQuestRunFail(QuestRun run) => Open(run, "QuestFailed", "QuestLost");

    /// <summary>In front of the quest board.</summary>
    void Open(QuestRun run, string sound, string title)
    {
        Object.MoveToLast();
        content.SetActive(true);
        SoundController.Instance.PlaySound(sound);
        titleText.SetLocalize(title);
        questName.SetLocalize(run.QuestInstance.GetID());
        foreach (var part in succes) part.SetActive(run.IsQuestRunSuccess);
        fail.SetActive(!run.IsQuestRunSuccess);
        bossTrophy.Hide();
        fallingBoss.Hide();
        lostText.Object.SetActive(run.LostComponents > 0);
        lostText.SetLocalize("QuestFindsLost", $"{run.LostComponents}");
        brokenItems = run.BrokenItems;
        if (brokenItems.Count > 0) After(QuestResultHeroView.BreakSeconds, () => SoundController.Instance.PlaySound("GearBreaks"));
        ShowRepairs();
        for (var i = 0; i < heroes.Count; i++)
        {
            if (i < run.Lessons.Count) heroes[i].Setup(run, run.Lessons[i], order: i);
            else heroes[i].Hide();
        }
    }

    // ---- repairs

    void ShowRepairs()
    {
        repairs.SetActive(brokenItems.Count > 0);
        repairAllGoldPrice.SetupMissingColor(Gold.ValueOf(brokenItems.Values.Sum(broken => broken.Value.RepairGoldPrice.Value)));
        repairAllCrystalPrice.SetupMissingColor(CrystalPrice);
        repairAllConsumablePriceText.Text = brokenItems.Count.ToString(CultureInfo.InvariantCulture);
        var isEnough = HeldConsumables.Count<RepairItem>() >= brokenItems.Count;
        repairAllConsumableButton.Interactable = isEnough;
        repairAllConsumablePriceText.Color = isEnough ? Theme.Current.Colour("ink") : ColorRepository.Of("MissingCurrency");
    }

    Crystal CrystalPrice => Crystal.ValueOf(brokenItems.Values.Sum(broken => broken.Value.RepairCrystalPrice.Value));

    void OnTapRepairAll() => QuestController.Instance.RepairAllItems(brokenItems);

    void OnTapRepairAllCrystal()
    {
        if (CurrenciesController.Instance.CanTake(CrystalPrice)) QuestController.Instance.RepairAllItemsCrystal(brokenItems);
        else IAPController.Instance.OpenCrystalOfferWindow(true);
    }

    void OnTapRepairAllConsumable()
    {
        foreach (var (hero, broken) in brokenItems.ToArray())
        {
            HeldConsumables.Take<RepairItem>();
            QuestController.Instance.RepairHerosItem(hero, broken);
        }
    }

    /// <summary>The store, to which the prices lead, sells whetstones, too.</summary>
    [ObserverMethod]
    void OnPutConsumable(string id, long amount)
    {
        if (!content.ActiveSelf) return;
        ShowRepairs();
        itemRepairWindow.ShowHeld();
    }

    [ObserverMethod] void OnOpenItemRepairWindow(QuestHero hero, KeyCraftedItemPair slotCraftedItem) => itemRepairWindow.Setup(hero, slotCraftedItem);

    [ObserverMethod]
    void OnRepairHerosItem(QuestHero hero, KeyCraftedItemPair slotCraftedItem)
    {
        SoundController.Instance.PlaySound("GearRepaired");
        itemRepairWindow.Hide();
        if (brokenItems.Remove(hero)) ShowRepairs();
    }

    // ---- the end

    void OnTapClose()
    {
        if (brokenItems.Count == 0) ForceClose();
        else UIController.Instance.OpenYesNoWindow(LocalizationRepository.GetText("Equipment Repair"), LocalizationRepository.GetText("EquipmentIsBroken"), ForceClose);
    }

    void ForceClose()
    {
        content.SetActive(false);
        QuestController.Instance.CloseQuestResult();
    }
}
