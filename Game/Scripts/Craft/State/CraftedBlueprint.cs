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
        SetupCraftingTimer(TimeSpan.FromSeconds(seconds));
    }

    void SetupCraftingTimer(TimeSpan time)
    {
        craftingTimer = Timer.For(time);
        craftingTimer.Task!.Then(CraftingCompleted);
    }

    void CraftingCompleted()
    {
        craftingTimer = null;
        CraftController.Instance.CraftingCompleted(this);
    }

    public CraftedItem CraftedItem => craftedItem;
    public Blueprint Blueprint => craftedItem.Blueprint;
    public Timer? CraftingTimer => craftingTimer;
    public float CraftingTime => craftingTime;
    public bool IsCompleted => craftingTimer?.Completed != false;

    public bool Rush(Crystal price) => !IsCompleted && CurrenciesController.Instance.Take(price, this) && Complete();
    public bool RushEnergy(Energy price) => !IsCompleted && CurrenciesController.Instance.Take(price) && Complete();

    bool Complete()
    {
        craftingTimer!.Complete();
        return true;
    }

    /// <param name="newTime">Seconds that remain.</param>
    public void ReduceTime(float newTime)
    {
        if (IsCompleted) return;
        craftingTimer!.ReduceBy(craftingTimer.Remaining - TimeSpan.FromSeconds(newTime));
        craftingTime = newTime;
    }

    public void Reinstance() => craftingTimer?.Resume(SetupCraftingTimer, CraftingCompleted);
}
