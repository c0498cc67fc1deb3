namespace NSWorker.View;

using NSCopperKettle.Base;
using NSCraft;
using NSCraft.Save;
using NSCraft.View;

/// <summary>Who learned from a finished piece. There is a bubble for each worker that a piece can need.</summary>
public sealed class WorkerXpInfo : UIView
{
    /// <summary>To the crafts, which may fill two rows.</summary>
    const float Gap = 16;

    [Authored] WorkerXpInfoItem[] workerXpInfoItems;

    protected override void WhenCreated() => CraftController.Instance.Attach(this);

    [ObserverMethod]
    void OnCraftedBlueprintPickup(CraftedBlueprint crafted)
    {
        if (FindView<CraftQueue>() is { } queue) Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = queue.Top + Gap };
        var needed = crafted.Blueprint.RequiredWorkers;
        foreach (var id in needed)
        {
            if (WorkerController.Instance.Workers.GetWorker(id.GetID()) is not { } worker) continue;
            var bubble = Array.Find(workerXpInfoItems, item => item.WorkerInstance == worker) ?? Array.Find(workerXpInfoItems, item => item.Ready);
            bubble?.Setup(worker, crafted.Blueprint.WorkerXP / needed.Count);
        }
    }
}
