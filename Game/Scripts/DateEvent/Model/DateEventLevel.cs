namespace NSDateEvent.Model;

using NSCopperKettle.Model;

public sealed class DateEventLevel : RewardsOnLevel;

/// <summary>How fast tea is made, and what this costs in time tokens.</summary>
public sealed class TimeToTokens : Level
{
    /// <summary>In seconds, until the kettle is full.</summary>
    public double maxTime;
    public int tokensPerMaxTime;

    public double MaxTime => maxTime;
    public int TokensPerMaxTime => tokensPerMaxTime;
}
