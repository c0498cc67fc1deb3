namespace NSCopperKettle.Model;

using System.Globalization;
using NSCopperKettle.Base;

/// <summary>A row that holds between two dates. Dates are UTC, like the game's clock.</summary>
public abstract class StartEndDateModel : Model
{
    public string? id;
    [Date] public string? startDate, endDate;

    public override string GetID() => id!;
    public DateTime StartDate => ParseUtc(startDate);
    public DateTime EndDate => ParseUtc(endDate);
    public bool Active => StartDate <= Now && EndDate > Now;
    /// <summary>Negative once the end has passed.</summary>
    public TimeSpan AvailableUntilDate => EndDate - Now;

    static DateTime Now => TimerController.Instance.DateTimeNow;

    public static DateTime ParseUtc(string? text) => DateTime.Parse(
        text!, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);
}
