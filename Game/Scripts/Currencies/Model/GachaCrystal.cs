namespace NSCopperKettle.Model;

/// <summary>Pays for wishes.</summary>
public sealed class GachaCrystal(long value) : Currency(value, Id)
{
    public const string Id = "GachaCrystal";
    public static GachaCrystal ValueOf(long value) => new(value);
}
