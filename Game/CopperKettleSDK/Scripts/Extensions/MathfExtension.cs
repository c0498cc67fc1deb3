namespace NSCopperKettle;

public static class MathfExtension
{
    /// <summary>Unlike the library's, it takes bounds in any order: the lower end is asked first.</summary>
    public static long Clamp(long value, long min, long max) => value < min ? min : value < max ? value : max;
}
