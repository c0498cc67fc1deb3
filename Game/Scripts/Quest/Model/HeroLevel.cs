namespace NSQuest.Model;

using NSCopperKettle.Model;

public sealed class HeroLevel : Level
{
    /// <summary>Before what each heroine makes of it.</summary>
    public int basePower;
    /// <summary>The highest tier of gear she may wear.</summary>
    public int maxGearTear;

    public int BasePower => basePower;
    public int MaxGearTear => maxGearTear;
}
