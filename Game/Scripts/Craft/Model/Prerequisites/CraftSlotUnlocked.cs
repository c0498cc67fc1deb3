namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCraft;

/// <summary>count</summary>
public sealed class CraftSlotUnlocked : Prerequisite<CraftController>
{
    readonly int requiredSlotCount;

    public CraftSlotUnlocked(string args) : base(args) => requiredSlotCount = IntArg(0);

    public override string RequiredText => LocalizationRepository.GetText("RequiresCraftSlot", "", $"{requiredSlotCount}");

    public override bool IsSatisfied() => CraftController.Instance.Craft.SlotCount >= requiredSlotCount;

    [ObserverMethod] void OnAddCraftingSlot() => Test();
}
