namespace NSWorker.Model;

using NSCopperKettle.Model;

public sealed class WorkerLevel : Level
{
    /// <summary>Percent of the crafting time: less than 0 is quicker.</summary>
    [AtLeast(-99)] public int craftingSpeedBonus;

    /// <summary>What the crafting time is multiplied with.</summary>
    public float CraftingSpeedBonus => 1 + craftingSpeedBonus / 100f;
    public string CraftingSpeedBonusText => $"{craftingSpeedBonus}%";
}
