namespace NSIAP.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>An offer between two dates. Unlike other dated rows it still counts in the instant of its end.</summary>
public abstract class DatedOffer : Model
{
    [Refers<Offer>] public string id = "";
    [Date] public string startDate = "", endDate = "";
    Offer? offer;

    static DateTime Now => TimerController.Instance.DateTimeNow;

    public override string GetID() => id;
    public Offer? Offer => offer ??= OfferRepository.Instance.GetByID(id);
    public DateTime StartDate => StartEndDateModel.ParseUtc(startDate);
    public DateTime EndDate => StartEndDateModel.ParseUtc(endDate);
    public bool Finished => Now > EndDate;
    public bool Active => StartDate <= Now && !Finished;
    public TimeSpan StartTimeSpan => StartDate - Now;
    public TimeSpan AvailableUntilDate => EndDate - Now;
}

public sealed class TimeLimitedOffer : DatedOffer;
