namespace NSIAP.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSIAP.Model;

/// <summary>Made anew from the table at every start; its timer runs to the first date, then to the last.</summary>
public sealed class TimeLimitedOfferInstance(TimeLimitedOffer row) : Model
{
    Timer? timer;

    public override string GetID() => row.GetID();
    public TimeLimitedOffer TimeLimitedOffer => row;
    public Timer? Timer => timer;

    public void Begin()
    {
        if (row.Active) TimeLimitedOfferStarts();
        else RunUntil(row.StartTimeSpan, TimeLimitedOfferStarts);
    }

    public void TimeLimitedOfferStarts()
    {
        RunUntil(row.AvailableUntilDate, TimeLimitedOfferEnds);
        IAPController.Instance.TimeLimitedOfferStarts(this);
    }

    public void TimeLimitedOfferEnds()
    {
        timer?.Cancel();
        IAPController.Instance.TimeLimitedOfferEnds(this);
    }

    void RunUntil(TimeSpan time, Action next)
    {
        timer = Timer.For(time);
        timer.Task!.Then(next);
    }
}
