namespace NSWorker.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSWorker.Save;

/// <summary>A worker has learned something.</summary>
public sealed class WorkerLevelUp : PopupView
{
    [Authored] Label titleText, messageText, workerName, levelText, currentBonusText, nextBonusText;
    [Authored] CharacterPrefabHolder characterPrefabHolder;

    protected override void WhenCreated() => WorkerController.Instance.Attach(this);

    [ObserverMethod]
    void OnWorkerLevelUp(WorkerInstance worker) => Open(() =>
    {
        SoundController.Instance.PlaySound("WorkerLearns");
        characterPrefabHolder.Setup(worker.GetID() + "_UI", () => characterPrefabHolder.Object.First<Figure>()!.Face = "Happy");
        titleText.SetLocalize(() => LocalizationRepository.GetText("WorkerReached", LocalizationRepository.GetText(worker.GetID()), $"{worker.Level}"));
        messageText.SetLocalize("WorkerLevelUpMessage", $"{worker.Level}");
        workerName.SetLocalize(worker.GetID());
        levelText.Text = $"{worker.Level}";
        currentBonusText.Text = WorkerLevelRepository.Instance.GetByID($"{worker.Level - 1}")?.CraftingSpeedBonusText ?? "";
        nextBonusText.Text = worker.WorkerLevel.CraftingSpeedBonusText;
    });
}
