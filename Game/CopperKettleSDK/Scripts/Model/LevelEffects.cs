namespace NSCopperKettle.Model;

using System.Globalization;
using NSCopperKettle.Repository;

/// <summary>heroTypeId|maxLevel</summary>
public sealed class MaxHeroTypeLevel : Property
{
    public MaxHeroTypeLevel(string args) : base(args)
    {
        HeroTypeId = ArgsArray[0];
        MaxLevel = int.Parse(ArgsArray[1], CultureInfo.InvariantCulture);
    }

    public string HeroTypeId { get; private set; }
    public int MaxLevel { get; }
    public string MaxLevelText => LocalizationRepository.GetText("LevelShort", MaxLevel.ToString(CultureInfo.InvariantCulture));
}

/// <summary>workerId|maxLevel</summary>
public sealed class MaxWorkerLevel : Property
{
    public MaxWorkerLevel(string args) : base(args)
    {
        WorkerId = ArgsArray[0];
        MaxLevel = int.Parse(ArgsArray[1], CultureInfo.InvariantCulture);
    }

    public string WorkerId { get; private set; }
    public int MaxLevel { get; }
    public string MaxLevelText => LocalizationRepository.GetText("LevelShort", MaxLevel.ToString(CultureInfo.InvariantCulture));
}

/// <summary>resourceId|perMinute</summary>
public sealed class Production : Property
{
    public Production(string args) : base(args)
    {
        ResourceId = ArgsArray[0];
        ProductionSpeed = 60 / float.Parse(ArgsArray[1], CultureInfo.InvariantCulture);
    }

    public string ResourceId { get; private set; }
    /// <summary>Seconds for one unit.</summary>
    public float ProductionSpeed { get; private set; }
    public string ProductionSpeedText => LocalizationRepository.GetText("PerMinute", ArgsArray[1]);
}
