namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCraft;

/// <summary>count</summary>
public sealed class CraftSlotUnlocked(string args) : Prerequisite<CraftController>(args)
{
    readonly int requiredSlotCount = Arg<int>(args, 0);

    public override string RequiredText => LocalizationRepository.GetText("RequiresCraftSlot", "", $"{requiredSlotCount}");

    public override bool IsSatisfied() => CraftController.Instance.Craft.SlotCount >= requiredSlotCount;

    [ObserverMethod] void OnAddCraftingSlot() => Test();
}
