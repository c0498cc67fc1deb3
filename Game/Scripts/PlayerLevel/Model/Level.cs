namespace NSCopperKettle.Model;

using System.Globalization;
using NSCopperKettle.Base;
using NSReward.Model;

/// <summary>Base row of every table that goes by levels.</summary>
public class Level : Model
{
    public int level;
    public long neededToLevel;

    public int LevelNumber => level;
    public long NeededToLevel => neededToLevel;
    public override string GetID() => level.ToString(CultureInfo.InvariantCulture);
}

/// <summary>A level with an effect.</summary>
public class LevelProperty : Level
{
    [KindOf<Property>] public KeyStringPair? property;
    Property? built;

    /// <summary>What it gives, in the player's language.</summary>
    public string EffectText => (Property as ILevelEffect)?.Text ?? "";
    public Property? Property => built ??= property == null ? null : NSCopperKettle.Model.Property.CreateInstance(property);
}

/// <summary>A level that pays.</summary>
public class RewardsOnLevel : Level
{
    [KindOf<Reward>] public KeyStringPair[]? rewards;

    public List<Reward?> Rewards => [.. (rewards ?? []).Select(NSCopperKettle.Model.Property.CreateInstance<Reward>)];
}
