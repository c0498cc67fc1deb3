namespace NSWorker.Model;

using NSCopperKettle.Model;

public sealed class WorkerLevel : Level
{
    /// <summary>Percent of the crafting time: less than 0 is quicker.</summary>
    public int craftingSpeedBonus;

    public string CraftingSpeedBonusText => $"{craftingSpeedBonus}%";
}
