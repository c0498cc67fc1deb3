namespace NSCopperKettle.Model;

using NSCustomer.Model;

/// <summary>How many shards a group of heroines costs, to hire and for each skill.</summary>
public sealed class ShardsHero
{
    public int shardsToUnlockHero;
    public int[]? shardsToUnlockSkill;
    [Refers<Customer>] public string[]? heroes;

    public int ShardsToUnlockHero => shardsToUnlockHero;
    public List<int> ShardsToUnlockSkill => [.. shardsToUnlockSkill ?? []];
    public List<string> Heroes => [.. heroes ?? []];
}
