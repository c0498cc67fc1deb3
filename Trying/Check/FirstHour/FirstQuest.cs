namespace CopperKettle.Trying;

using Hollix;
using NSBuilding;
using NSCopperKettle.Model;
using NSCraft;
using NSCustomer;
using NSDiary;
using NSGacha;
using NSQuest;

/// <summary>Virid costs nothing, fits into her armour, and comes back with what she was sent for.</summary>
sealed class FirstQuest : FirstHourRules
{
    protected override void Look()
    {
        var virid = CustomersRepository.Instance.GetByID("Virid");
        Must(virid is { heroGoldPrice: 0 }, "Customer/Customers", "Virid costs no gold");
        Must(virid?.ItemTypes.Contains("Armor") == true, "Customer/Customers", "Virid wears armour");
        Must(
            BuildingRepository.Instance.GetFirst(row => row.goldCost + row.crystalCost == 0 && row.buildingLevels[0].Property is MaxHeroTypeLevel house && house.HeroTypeId == virid?.type) != null,
            "Customer/Customers", "Virid is at home in a house that costs nothing");
        var level = HeroLevelRepository.Instance.GetByID("1");
        Must(level is { neededToLevel: 0, maxGearTear: >= 1 }, "Quest/HeroLevel", "level 1 begins at 0 and wears gear of tier 1");

        var rules = QuestSystemRepository.Instance.QuestSystem;
        foreach (var id in (string[])["Colette", "Emma", "Blair", "Virid"])
        {
            Must(rules.shardsToUnlock.Any(row => row.Heroes.Contains(id)), "Quest/QuestSystem", $"{id} has her price in shards");
            Must(People.Exists(id), "Customer/Customers", $"{id} has a figure");
        }
        Must(rules.heroLevelRequiredSlots is [<= 1, ..], "Quest/QuestSystem", "the first place of a party is open at level 1");

        const string first = "Oak of Ages";
        Must(IslandRepository.Instance.GetFirst()?.quests.Contains(first) == true, "Quest/Island", $"\"{first}\" lies on the first island");
        var power = (virid?.powerMultiplier * level?.basePower + virid?.startingPower ?? 0) + (BlueprintRepository.Instance.GetByID("Armor_1_1")?.power ?? 0);
        var bands = QuestRepository.Instance.GetByID(first)?.questLevels[0].powerSuccess ?? [];
        var reached = bands.Count(needed => power >= needed);
        Must(reached > 0 && rules.successPercentages.ElementAtOrDefault(Math.Min(reached, bands.Length - 1)) >= 1, "Quest/Quest", $"Virid in her first armour, {power}, always succeeds at \"{first}\"");

        Must(GirlRepository.Instance.GetByID("Virid")?.Stories.Count > 0, "Diary/Girl", "Virid has a story in the diary");
        Must(BannerRepository.Instance.GetFirst() is { IsTutorial: true, ActiveRewardByDate: not null }, "Gacha/Banner", "the first banner has \"tutorialRewards\" and is always open");
    }
}
