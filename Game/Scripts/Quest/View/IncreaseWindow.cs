namespace NSQuest.View;

using NSConsumables;
using NSConsumables.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSInventory;
using NSQuest.Save;

/// <summary>Gives a heroine several of one thing at once.</summary>
public abstract class IncreaseWindow<T> : UIView where T : Consumable
{
    [Authored] Label titleText, consumableCountText, countText, useText;
    [Authored] Image heroIcon, consumableIcon;
    [Authored] Button use;
    [Authored] protected Label fillerText;
    StringStack stack = null!;

    protected QuestHero Hero { get; private set; } = null!;
    protected int Count { get; private set; }
    protected T Effect => (T)ConsumableRepository.Instance.GetByID(stack.Item)!.Consumable!;

    /// <summary>So many would be wasted.</summary>
    protected abstract bool IsTooMuch { get; }
    protected abstract string TooMuchText { [return: TextKey] get; }
    protected abstract void ShowStats();

    public void Setup(QuestHero hero, StringStack stack)
    {
        Show();
        (Hero, this.stack, Count) = (hero, stack, 1);
        titleText.SetLocalize(() => LocalizationRepository.GetText("UseItem", LocalizationRepository.GetText(stack.Item, "1")));
        heroIcon.LoadSprite(hero.GetID());
        consumableIcon.LoadSprite(stack.Item);
        Refresh();
    }

    void Refresh()
    {
        if (IsTooMuch) InfoText.Instance.RefuseLocalized(TooMuchText);
        while (Count > 0 && IsTooMuch) Count--;
        countText.Text = $"{Count}";
        useText.SetLocalize("UseCount", $"{Count}");
        use.Interactable = Count > 0;
        consumableCountText.Text = $"{stack.Amount - Count}";
        ShowStats();
    }

    void Change(int by)
    {
        Count = (int)Math.Clamp(Count + by, 1, stack.Amount);
        Refresh();
    }

    void OnTapPlus() => Change(1);
    void OnTapMinus() => Change(-1);

    void OnTapConfirm()
    {
        for (var i = 0; i < Count; i++) Effect.Consume([Hero]);
        InventoryController.Instance.TakeConsumable(stack.Item, Count);
        QuestController.Instance.HeroChangedStats(Hero);
    }
}
