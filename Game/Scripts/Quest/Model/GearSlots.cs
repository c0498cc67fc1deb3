namespace NSQuest.Model;

using NSCopperKettle.Model;

/// <summary>A heroine's places for gear: each takes some types of goods, in lists by how easily they break there. The first list suits her best.</summary>
public static class GearSlots
{
    public const string Safest = "breaking low";

    /// <summary>None when the place doesn't take the type.</summary>
    public static string? BreakingClass(this ListListModelString slot, string type) => slot.List.Find(list => list.List.Contains(type))?.GetID();
    public static bool Accepts(this ListListModelString slot, string type) => slot.BreakingClass(type) != null;
}
