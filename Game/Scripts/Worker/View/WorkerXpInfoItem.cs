namespace NSWorker.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSWorker.Save;

/// <summary>How much a worker has just learned.</summary>
public sealed class WorkerXpInfoItem : UIView
{
    const float Seconds = 2;

    [Authored] Label workerName, experienceText;
    [Authored] Image face, experienceFill;
    [Authored] TooltipItem tooltipItem;

    public WorkerInstance? WorkerInstance { get; private set; }
    public bool Ready => !Object.ActiveSelf;

    public void Setup(WorkerInstance worker, int experience)
    {
        CancelCall(Exit);
        WorkerInstance = worker;
        Show();
        face.LoadSprite(worker.GetID() + "_Bust");
        workerName.SetLocalize(worker.GetID());
        tooltipItem.Ask(worker.GetLimitText);
        if (worker.Progress is var (gained, needed))
        {
            experienceFill.FillAmount = (float)gained / needed;
            experienceText.Text = $"+{experience}";
            experienceText.Color = Theme.Current.Colour("leaf-on-dark");
        }
        else
        {
            experienceFill.FillAmount = 1;
            experienceText.SetLocalize("MAX");
            experienceText.Color = Theme.Current.Colour("berry-on-dark");
        }
        After(Seconds, Exit);
    }

    void Exit()
    {
        WorkerInstance = null;
        Hide();
    }
}
