namespace NSCraft.View;

using NSCraft.Model;

/// <summary>What a craft sounds like: anvil, needle, saw …</summary>
static class CraftSound
{
    public static string Of(Blueprint blueprint) => blueprint.Type switch
    {
        "Robe" => "CraftNeedle",
        "Bow" => "CraftSaw",
        "Staff" => "CraftStaff",
        "Ring" => "CraftGem",
        _ => "CraftAnvil",
    };
}
