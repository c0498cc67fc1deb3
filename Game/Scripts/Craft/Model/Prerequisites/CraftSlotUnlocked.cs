namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCraft;

/// <summary>count</summary>
public sealed class CraftSlotUnlocked : Prerequisite, IObserver
{
    readonly int requiredSlotCount;

    public CraftSlotUnlocked(string args) : base(args)
    {
        requiredSlotCount = IntArg(0);
        CraftController.Instance.Attach(this);
    }

    public override string RequiredText => LocalizationRepository.GetText("RequiresCraftSlot", "", $"{requiredSlotCount}");

    public override bool IsSatisfied() => CraftController.Instance.Craft.SlotCount >= requiredSlotCount;

    [ObserverMethod] void OnAddCraftingSlot() => Test();

    void Test()
    {
        if (!IsSatisfied()) return;
        CraftController.Instance.Detach(this);
        Satisfied();
    }
}
