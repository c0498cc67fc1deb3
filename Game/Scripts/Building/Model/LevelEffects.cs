namespace NSCopperKettle.Model;

using NSCopperKettle.Repository;
using NSResource.Model;
using NSWorker.Model;

/// <summary>What a level gives, as the player reads it.</summary>
public interface ILevelEffect
{
    string Text { get; }
}

[Usage("class|level", "Heroines of a class can reach this level.")]
public sealed class MaxHeroTypeLevel(string args) : Property(args), ILevelEffect
{
    public string HeroTypeId => ArgsArray[0];
    public int MaxLevel { get; } = Arg<int>(args, 1);
    public string Text => LocalizationRepository.GetText("LevelShort", $"{MaxLevel}");
}

[Usage("worker|level", "The worker of this workshop can reach this level.")]
[Argument<Worker>(0)]
public sealed class MaxWorkerLevel(string args) : Property(args), ILevelEffect
{
    public string WorkerId => ArgsArray[0];
    public int MaxLevel { get; } = Arg<int>(args, 1);
    public string Text => LocalizationRepository.GetText("LevelShort", $"{MaxLevel}");
}

[Usage("resource|amount", "So much of a resource is made each minute.")]
[Argument<Resource>(0)]
public sealed class Production(string args) : Property(args), ILevelEffect
{
    public string ResourceId => ArgsArray[0];
    /// <summary>Seconds for one unit.</summary>
    public float ProductionSpeed { get; } = 60 / Arg<float>(args, 1);
    public string Text => LocalizationRepository.GetText("PerMinute", ArgsArray[1]);
}
