namespace NSQuest.Model;

using NSCopperKettle.Model;

public sealed class HeroLevel : Level
{
    /// <summary>Before what each heroine makes of it.</summary>
    public int basePower;

    public int BasePower => basePower;
}
