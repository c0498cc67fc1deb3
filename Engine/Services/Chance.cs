namespace Hollix;

using System.Numerics;

/// <summary>The game's one source of chance. Tests give it a seed or their own draws.</summary>
public static class Chance
{
    static IChance source = new SeededChance(Environment.TickCount);

    public static void Use(IChance chance) => source = chance;
    public static void Seed(int seed) => source = new SeededChance(seed);

    /// <summary>From min up to, not including, max.</summary>
    public static int Range(int min, int max) => max <= min ? min : source.Next(min, max);

    /// <summary>From min to max, both ends possible.</summary>
    public static float Range(float min, float max) => min + (max - min) * source.Next();

    /// <summary>0 to 1, both ends possible.</summary>
    public static float Value => source.Next();

    /// <summary>A point no further than 1 from the middle, everywhere as likely.</summary>
    public static Vector2 InCircle()
    {
        var (sin, cos) = MathF.SinCos(source.Next() * MathF.Tau);
        return new Vector2(cos, sin) * MathF.Sqrt(source.Next());
    }

    sealed class SeededChance(int seed) : IChance
    {
        readonly Random random = new(seed);

        public int Next(int min, int max) => random.Next(min, max);
        public float Next() => random.Next(0, 0x1000001) / (float)0x1000000;
    }
}

public interface IChance
{
    /// <summary>From min up to, not including, max.</summary>
    int Next(int min, int max);
    /// <summary>0 to 1, both ends possible.</summary>
    float Next();
}
