namespace NSCopperKettle.Model;

/// <summary>Reports when the start comes.</summary>
[Usage("start|end", "It is between two dates, both UTC.")]
public sealed class StartEndDate : Prerequisite
{
    readonly DateTime startDate, endDate;

    public StartEndDate(string args) : base(args)
    {
        startDate = StartEndDateModel.ParseUtc(ArgsArray[0]);
        endDate = StartEndDateModel.ParseUtc(ArgsArray[1]);
        if (startDate > Now) Timer.For(startDate - Now).Task!.Then(Satisfied);
    }

    static DateTime Now => TimerController.Instance.DateTimeNow;

    public override string RequiredText => "";
    public override bool IsSatisfied() => startDate <= Now && endDate > Now;
}
