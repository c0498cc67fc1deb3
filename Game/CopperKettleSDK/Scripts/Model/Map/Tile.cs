namespace NSCopperKettle.Model.Map;

using NSCopperKettle.Base;

/// <summary>A cell of the shop floor.</summary>
public sealed class Tile : Model, IEquatable<Tile>
{
    public const float SqrtTwo = 1.41421354f;

    [Saved] int x, y;
    [NotSaved] int? hash;

    Tile() { }

    public Tile(int x, int y)
    {
        this.x = x;
        this.y = y;
    }

    public int X => x;
    public int Y => y;
    public override string GetID() => $"{x},{y}";

    public bool Equals(Tile? other) => other is not null && x == other.x && y == other.y;
    public override bool Equals(object? other) => other is Tile tile && Equals(tile);
    public override int GetHashCode() => hash ??= Pairing(x, y);

    public static bool operator ==(Tile? a, Tile? b) => a is null ? b is null : a.Equals(b);
    public static bool operator !=(Tile? a, Tile? b) => !(a == b);

    /// <summary>One number for each two coordinates.</summary>
    internal static int Pairing(int x, int y) => unchecked(y + (x + y) * (x + y + 1) / 2);

    /// <summary>Steps to the target when diagonal ones are allowed and longer.</summary>
    public float Distance(Tile target)
    {
        var (dx, dy) = (Math.Abs(target.x - x), Math.Abs(target.y - y));
        return SqrtTwo * Math.Min(dx, dy) + (Math.Max(dx, dy) - Math.Min(dx, dy));
    }
}
