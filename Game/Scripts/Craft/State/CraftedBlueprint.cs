namespace NSCraft.Save;

using NSCopperKettle.Model;
using NSCraft.Model;

/// <summary>A craft that runs, or waits to be picked up.</summary>
public sealed class CraftedBlueprint
{
    [Saved] CraftedItem craftedItem;
    [Saved] Timer? craftingTimer;
    /// <summary>The whole of it, in seconds.</summary>
    [Saved] float craftingTime;

    public CraftedBlueprint(CraftedItem craftedItem, float seconds)
    {
        this.craftedItem = craftedItem;
        craftingTime = seconds;
        craftingTimer = Timer.For(TimeSpan.FromSeconds(seconds));
    }

    public CraftedItem CraftedItem => craftedItem;
    public Blueprint Blueprint => craftedItem.Blueprint;
    public Timer? CraftingTimer => craftingTimer;
    public float CraftingTime => craftingTime;
    public bool IsCompleted => craftingTimer?.Completed != false;

    public bool Rush(Crystal price) => false;
    public bool RushEnergy(Energy price) => false;
    /// <param name="newTime">Seconds that remain.</param>
    public void ReduceTime(float newTime) { }
    public void Reinstance() { }
}
