/*
 * Checks that the gold a newcomer has by then covers what the tutorial has them buy, and that the
 * goods fit together. The base class calls Look, which compares prices from several repositories
 * with the sale of the first sword and with the tutorial's own gold target. Then it tests that the
 * dye works supply the leather bin and that the first shop has room where furniture stands. Failed
 * conditions are collected by Must, so one run shows them all.
 */
namespace CopperKettle.Trying;

using NSBuilding;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCraft;
using NSExpansion;
using NSRack;
using NSResource;
using NSResourceBin;
using NSTutorial.Model;

/// <summary>Whatever the hand points at can be paid for.</summary>
sealed class FirstPurchases : FirstHourRules
{
    protected override void Look()
    {
        var sale = BlueprintRepository.Instance.GetByID("Sword_1_1")?.gold ?? 0;
        // If the rack is missing, the comparison with null is false, so that is reported as well.
        Must(RackRepository.Instance.GetByID("Armor Rack")?.extraPurchasePrices[0] <= sale, "Rack/Rack", $"the first \"Armor Rack\" costs no more than a sword brings: {sale}");
        // Index 0 is the price of the first purchase, as in the check above, so a second one needs
        // at least two entries.
        Must(RackRepository.Instance.GetByID("Weapon Rack")?.extraPurchasePrices.Length > 1, "Rack/Rack", "a second \"Weapon Rack\" has its price");
        Must(CraftingSlotRepository.Instance.GetByID("2") is { crystalCost: 0 }, "Craft/CraftingSlot", "the second place at the workbench costs no crystals");

        var (shop, works) = (BuildingRepository.Instance.GetByID("Tailor Shop"), BuildingRepository.Instance.GetByID("Dye works"));
        var bin = ResourceBinRepository.Instance.GetByID("Leather Bin");
        Must(shop?.goldCost > 0 && works?.goldCost > 0, "Building/Building", "\"Tailor Shop\" and \"Dye works\" cost gold: what is free opens at the first start");
        // A missing building adds 0 and can't push the sum over the target, but the check above
        // has already reported it.
        var sum = (shop?.goldCost ?? 0) + (works?.goldCost ?? 0) + (bin?.extraPurchasePrices[0] ?? 0);
        // The limit is read from the tutorial step itself, so raising or lowering its target moves
        // this check too. With a target of 500, costs of 200, 200 and 100 pass, and one gold more
        // fails; costing less is fine.
        Must(sum <= AdvanceCrafting_01_MakeGold.GoldTaskTargetAmount, "Building/Building",
            $"\"Tailor Shop\", \"Dye works\" and \"Leather Bin\" cost {AdvanceCrafting_01_MakeGold.GoldTaskTargetAmount} gold together, not {sum}");
        // The link is tested from both sides: the resource has to name the building, and the
        // building's first level has to produce that resource.
        Must(
            ResourceRepository.Instance.GetByID(bin?.resourceId ?? "")?.buildingId == "Dye works"
                && works?.buildingLevels[0].Property is Production made && made.ResourceId == bin?.resourceId,
            "Building/Building", "the \"Dye works\" make what the \"Leather Bin\" holds");

        var first = ExpansionRepository.Instance.GetFirst();
        Must(first is { capacity: >= 6 }, "Expansion/Expansion", "the first shop holds six pieces of furniture");
        // Each tile is checked by itself, so the message names the very place that the shop
        // doesn't cover. Without a first expansion all four fail.
        foreach (var place in (Tile[])[new(5, 1), new(5, 5), new(10, 2), new(10, 10)])
            Must(first?.TileGrid.Contains(place) == true, "Expansion/Expansion", $"the first shop reaches to {place.X}, {place.Y}, where furniture stands");
    }
}
