namespace NSCraft.View;

using NSCopperKettle.Repository;
using NSCraft.Model;

/// <summary>Researched, but a worker isn't hired or hasn't learned enough.</summary>
public sealed class ItemViewRequiredWorkerLevel : ItemView
{
    [Authored] Image face;
    [Authored] Label workerLevelText, infoText;

    public override void Setup(Blueprint blueprint)
    {
        base.Setup(blueprint);
        if (blueprint.MissingWorker is not { } worker) return;
        face.LoadSprite(worker.GetID());
        workerLevelText.Text = $"{worker.Value}";
        infoText.SetLocalize(() => LocalizationRepository.GetText("RequiresWorkerLevel", LocalizationRepository.GetText(worker.GetID()), $"{worker.Value}"));
    }

    /// <summary>It says what is missing.</summary>
    protected override void OnTap() => CraftController.Instance.CraftItem(Blueprint);
}
