namespace NSCopperKettle.Model;

/// <summary>What customers pay.</summary>
public sealed class Gold(long value) : Currency(value, Id)
{
    public const string Id = "Gold";
    public static Gold ValueOf(long value) => new(value);
}
