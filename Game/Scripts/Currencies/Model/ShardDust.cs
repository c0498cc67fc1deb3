namespace NSCopperKettle.Model;

/// <summary>What surplus shards become.</summary>
public sealed class ShardDust(long value) : Currency(value, Id)
{
    public const string Id = "ShardDust";
    public static ShardDust ValueOf(long value) => new(value);
}
