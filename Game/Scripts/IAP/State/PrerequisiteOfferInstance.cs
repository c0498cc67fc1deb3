namespace NSIAP.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSIAP.Model;

/// <summary>Waits for its conditions first, held by them alone; then it is saved and runs out.</summary>
public sealed class PrerequisiteOfferInstance : Model
{
    [Saved] string id = "";
    [Saved] Timer? timer;
    PrerequisiteOffer? row;

    PrerequisiteOfferInstance() { }
    public PrerequisiteOfferInstance(PrerequisiteOffer row) => (id, this.row) = (row.GetID(), row);

    public override string GetID() => id;
    public PrerequisiteOffer? PrerequisiteOffer => row ??= PrerequisiteOfferRepository.Instance.GetByID(id);
    public Timer? Timer => timer;

    public void Reinstance()
    {
        if (timer is { Initialized: true }) timer.Resume(Start, End);
        else Start(TimeSpan.FromSeconds(PrerequisiteOffer!.AvailableTime));
    }

    void Start(TimeSpan time)
    {
        timer = Timer.For(time);
        timer.Task!.Then(End);
    }

    public void End()
    {
        timer?.Cancel();
        IAPController.Instance.PrerequisiteOfferEnds(this);
    }

    public void MonitorUnlock()
    {
        if (PrerequisiteOffer!.CanUnlock) IAPController.Instance.StartPrerequisiteOffer(this);
        else
            foreach (var open in PrerequisiteOffer.UnsatisfiedPrerequisites) open.OnPrerequisiteSatisfied += OnPrerequisiteSatisfied;
    }

    /// <summary>One purchase can meet two conditions at once; the offer still comes only once.</summary>
    void OnPrerequisiteSatisfied(Prerequisite satisfied)
    {
        if (!PrerequisiteOffer!.CanUnlock) return;
        foreach (var other in PrerequisiteOffer.Prerequisites) other.OnPrerequisiteSatisfied -= OnPrerequisiteSatisfied;
        if (IAPController.Instance.PrerequisiteOfferHolder.CanStart(id)) IAPController.Instance.StartPrerequisiteOffer(this);
    }
}
