namespace NSCopperKettle.Model;

using System.Globalization;
using NSCopperKettle.Base;

public sealed class TimeToCrystal : Model
{
    /// <summary>Seconds left.</summary>
    public long time;
    public long crystal;

    public override string GetID() => time.ToString(CultureInfo.InvariantCulture);
}
