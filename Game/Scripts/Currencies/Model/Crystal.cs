namespace NSCopperKettle.Model;

/// <summary>Spent only after a second tap.</summary>
public sealed class Crystal(long value) : Currency(value, Id)
{
    public const string Id = "Crystal";
    public static Crystal ValueOf(long value) => new(value);
}
