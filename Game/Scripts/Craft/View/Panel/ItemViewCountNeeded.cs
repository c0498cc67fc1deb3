namespace NSCraft.View;

using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCraft.Model;
using NSTutorial.View;
using NSWorker;

/// <summary>Not known yet: a milestone of another blueprint reveals it.</summary>
public sealed class ItemViewCountNeeded : ItemView
{
    [Authored] Image unlockerIcon;
    [Authored] Label fillText, infoText, workerText;
    [Authored] Slider fill;

    public override void Setup(Blueprint blueprint)
    {
        base.Setup(blueprint);
        var unlocker = BlueprintRepository.Instance.GetBlueprintUnlockerFor(blueprint)!;
        unlockerIcon.LoadSprite(unlocker.GetID());
        var crafts = CraftController.Instance.Craft.GetBlueprintHolder(unlocker.GetID())?.CraftCount ?? 0;
        var needed = BlueprintRepository.MilestoneFor(blueprint, unlocker)!.NeededToLevel;
        fillText.Text = $"{crafts}/{needed}";
        fill.Value = (float)crafts / needed;
        infoText.SetLocalize(BlueprintRepository.Instance.GetUnlockText(blueprint)!);
        Require<Button>().Interactable = NotHired != null;
        workerText.Object.SetActive(NotHired != null);
        if (NotHired is { } worker) workerText.SetLocalize(() => LocalizationRepository.GetText("HireWorker", LocalizationRepository.GetText(worker)));
    }

    string? NotHired => Blueprint.RequiredWorkers.Find(needed => WorkerController.Instance.Workers.GetWorker(needed.GetID()) == null)?.GetID();

    protected override void OnTap()
    {
        if (NotHired != null && !OpenSoon.Refuses<TutorialLockButtonCharacters>()) WorkerController.Instance.ShowRequiredWorkerPanel();
    }
}
