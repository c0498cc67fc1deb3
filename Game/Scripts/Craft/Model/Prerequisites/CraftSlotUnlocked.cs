namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCraft;

[Usage("number", "Has so many places at the workbench.")]
public sealed class CraftSlotUnlocked(string args) : Prerequisite<CraftController>(args)
{
    readonly int requiredSlotCount = Arg<int>(args, 0);

    public override string RequiredText => LocalizationRepository.GetText("RequiresCraftSlot", "", $"{requiredSlotCount}");

    public override bool IsSatisfied() => CraftController.Instance.Craft.SlotCount >= requiredSlotCount;

    [ObserverMethod] void OnAddCraftingSlot() => Test();
}
