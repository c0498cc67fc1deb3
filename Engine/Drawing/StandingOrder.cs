namespace Hollix;

using System.Numerics;

/// <summary>
/// Puts things that stand on the floor in the order in which they cover each other. Their places alone don't tell: a long counter
/// is in front of a stool at its far end and behind one at its near end.
/// </summary>
static class StandingOrder
{
    /// <summary>Half of what somebody who walks covers, in tiles.</summary>
    const float Body = 0.2f;
    /// <summary>How far a picture reaches beyond its footprint on either side, in tiles.</summary>
    const float Overhang = 0.4f;

    struct Stand
    {
        public DrawGroup Group;
        public float X0, Y0, X1, Y1;
        public bool IsPlaced;
    }

    static Stand[] stands = [];
    static int placed;

    public static void Arrange(List<DrawGroup> groups, int first, int count)
    {
        if (stands.Length < count) stands = new Stand[count * 2];
        for (var i = 0; i < count; i++) stands[i] = Of(groups[first + i]);
        placed = first;
        for (var i = 0; i < count; i++) Place(i, count, groups);
        Array.Clear(stands, 0, count);
    }

    static Stand Of(DrawGroup group)
    {
        var (at, size) = (MapPlane.ToFloor(group.Transform.Position), group.Footprint);
        return size == Vector2.Zero
            ? new Stand { Group = group, X0 = at.X - Body, Y0 = at.Y - Body, X1 = at.X + Body, Y1 = at.Y + Body }
            : new Stand { Group = group, X0 = at.X - 0.5f, Y0 = at.Y - 0.5f, X1 = at.X - 0.5f + size.X, Y1 = at.Y - 0.5f + size.Y };
    }

    /// <summary>First everything that it covers, then the thing itself.</summary>
    static void Place(int i, int count, List<DrawGroup> groups)
    {
        if (stands[i].IsPlaced) return;
        stands[i].IsPlaced = true;
        for (var j = 0; j < count; j++)
            if (!stands[j].IsPlaced && Covers(stands[i], stands[j])) Place(j, count, groups);
        groups[placed++] = stands[i].Group;
    }

    static bool Covers(in Stand a, in Stand b)
    {
        // Side by side on the screen, they don't meet.
        if (a.X1 - a.Y0 + Overhang <= b.X0 - b.Y1 - Overhang || b.X1 - b.Y0 + Overhang <= a.X0 - a.Y1 - Overhang) return false;
        const float touch = 0.001f;
        var (aInFront, bInFront) = (a.X1 <= b.X0 + touch || a.Y1 <= b.Y0 + touch, b.X1 <= a.X0 + touch || b.Y1 <= a.Y0 + touch);
        if (aInFront != bInFront) return aInFront;
        return a.X0 + a.X1 + a.Y0 + a.Y1 < b.X0 + b.X1 + b.Y0 + b.Y1;
    }
}
