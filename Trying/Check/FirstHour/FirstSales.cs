namespace CopperKettle.Trying;

using NSCopperKettle.Repository;
using NSCraft;
using NSCustomer;
using NSExpansion;
using NSRack;
using NSTownOrder;
using NSTrunk;

/// <summary>Colette comes, finds a sword and pays.</summary>
sealed class FirstSales : FirstHourRules
{
    protected override void Look()
    {
        var sword = BlueprintRepository.Instance.GetByID("Sword_1_1")!;
        string TypeOf(string blueprint) => BlueprintRepository.Instance.GetByID(blueprint)?.type ?? "";
        bool Takes(string rack, string type) => RackRepository.Instance.GetByID(rack)?.Slots.Exists(place => place.List.Contains(type)) == true;

        Must(Takes("Weapon Rack", sword.type), "Rack/Rack", "the \"Weapon Rack\" shows swords");
        Must(Takes("Armor Rack", "Armor") && Takes("Armor Rack", TypeOf("Robe_1_1")), "Rack/Rack", "the \"Armor Rack\" shows armour and robes");
        Must(CustomersRepository.Instance.GetByID("Colette")?.ItemTypes.Contains(sword.type) == true, "Customer/Customers", "Colette wears swords");
        Must(!CustomerSystemRepository.Instance.CustomerSystem.IsCustomerForbiden("Colette"), "Customer/CustomerSystem", "Colette may come to buy");
        Must(ExpansionRepository.Instance.GetFirst() is { maxCustomersInShop: >= 1 }, "Expansion/Expansion", "the first shop has room for a customer");

        var room = (RackRepository.Instance.GetByID("Weapon Rack")?.Levels[0].StorageCap ?? 0) + (TrunkRepository.Instance.GetFirst()?.Levels[0].InventoryCap ?? 0);
        Must(room >= 20, "Trunk/Trunk", $"the first trunk and rack hold 20 pieces, not {room}");

        var second = PlayerLevelRepository.Instance.GetByID("2")?.neededToLevel ?? 0;
        Must(second > sword.experience && second <= 5 * sword.experience, "PlayerLevel/PlayerLevel", "level 2 comes after the first sale, at the latest after the fifth");
        Must(TownOrderSystemRepository.Instance.TownOrderSystem.MerchantLevel >= 4, "TownOrder/TownOrderSystem", "Marlo waits until level 4");
    }
}
