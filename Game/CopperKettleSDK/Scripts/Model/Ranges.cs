namespace NSCopperKettle.Model;

/// <summary>Two bounds, both included.</summary>
public abstract class Range<T> where T : IComparable<T>
{
    public T min = default!, max = default!;

    protected Range() { }

    protected Range(T min, T max)
    {
        this.min = min;
        this.max = max;
    }

    public T Min => min;
    public T Max => max;
    public bool InRange(T value) => value.CompareTo(min) >= 0 && value.CompareTo(max) <= 0;
    public T Clamp(T value) => value.CompareTo(min) < 0 ? min : value.CompareTo(max) > 0 ? max : value;
    public abstract T Random();
}

public sealed class IntRange : Range<int>
{
    public IntRange() { }
    public IntRange(int min, int max) : base(min, max) { }
    public override int Random() => Chance.Range(min, max + 1);
}

public class FloatRange : Range<float>
{
    public FloatRange() { }
    public FloatRange(float min, float max) : base(min, max) { }
    public override float Random() => Chance.Range(min, max);
}

/// <summary>What holds for values of a range.</summary>
public abstract class FloatRangeToValue<T> : FloatRange
{
    public T value = default!;

    protected FloatRangeToValue() { }
    protected FloatRangeToValue(int min, int max, T value) : base(min, max) => this.value = value;

    public T Value => value;
}

public sealed class FloatRangeToFloat : FloatRangeToValue<float>
{
    public FloatRangeToFloat() { }
    public FloatRangeToFloat(int min, int max, float value) : base(min, max, value) { }
}
