namespace Hollix;

using System.Numerics;

/// <summary>The upright box around a rectangle, in the space of its canvas or of the map.</summary>
readonly record struct Area(Vector2 Middle, Vector2 Reach)
{
    /// <summary>What sticks out of a card (a badge, a ribbon) by less than this is never lost.</summary>
    const float Margin = 100;

    public static Area Of(RectTransform rect)
    {
        var (m, half) = (rect.LocalToRoot, rect.Size / 2);
        var reach = Vector2.Abs(new Vector2(m.M11, m.M12)) * half.X + Vector2.Abs(new Vector2(m.M21, m.M22)) * half.Y;
        return new Area(Vector2.Transform(rect.Min + half, m), reach);
    }

    /// <summary>Nothing of one can be seen in the other.</summary>
    public bool IsFarFrom(Area other)
    {
        var between = Vector2.Abs(Middle - other.Middle) - Reach - other.Reach;
        return between.X > Margin || between.Y > Margin;
    }

    public bool IsFarFrom(Vector2 point) => IsFarFrom(new Area(point, Vector2.Zero));
}
