namespace NSQuest.View;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSQuest.Save;

/// <summary>Sells one more party: for gold from a certain level on, for crystals at any time.</summary>
public sealed class BuyQuestSlotWindow : UIView
{
    [Authored] SceneObject content;
    [Authored] Label infoText, currentSlotCountText, nextSlotCountText;
    [Authored] CurrencyLevelRequiredView goldPrice;
    [Authored] CurrencyView crystalPrice;
    Slot slot = null!;

    protected override void WhenCreated() => QuestController.Instance.Attach(this);

    [ObserverMethod]
    void OnOpenBuyQuestSlotWindow()
    {
        if (QuestController.Instance.Quests.NextSlot is not { } next) return;
        slot = next;
        content.SetActive(true);
        var quests = QuestController.Instance.Quests;
        infoText.SetLocalize(quests.QuestRuns.Exists(run => run.Completed) ? "QuestPartyIsBack" : "QuestMorePartiesInfo");
        var count = quests.QuestSlotCount;
        currentSlotCountText.Text = count.ToString(CultureInfo.InvariantCulture);
        nextSlotCountText.Text = (count + 1).ToString(CultureInfo.InvariantCulture);
        goldPrice.Setup(slot.LevelRequired, slot.GoldCost);
        crystalPrice.SetupMissingColor(slot.CrystalCost);
    }

    void OnTapBuyGold() => QuestController.Instance.BuyQuestSlot(slot.GoldCost);
    void OnTapBuyCrystal() => QuestController.Instance.BuyQuestSlot(slot.CrystalCost);

    [ObserverMethod] void OnQuestsRunFinished(QuestRun run) => infoText.SetLocalize("QuestPartyIsBack");
    [ObserverMethod] void OnQuestSlotAdded() => content.SetActive(false);
}
