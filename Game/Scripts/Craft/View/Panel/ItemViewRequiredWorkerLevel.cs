namespace NSCraft.View;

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
        infoText.SetLocalize(() => Blueprint.GetWorkerText(worker));
    }

    protected override void OnTap()
    {
        if (Blueprint.MissingWorker is { } worker) CraftController.RefuseWithout(worker);
    }
}
