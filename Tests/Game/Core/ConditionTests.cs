/*
 * Tests unlock conditions, player levels, rewards and the purse's rules for energy and crystals.
 * Most tests start a game with Shop, change something through a controller and read back the
 * profile or the purse. With builds rows out of conditions, Ear notes the notifications of the
 * controllers it is attached to, and Changed compares the profile with an earlier copy.
 */
namespace CopperKettle.Tests.Core;

using System.Text.Json;
using NSBuilding;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCraft;
using NSDiary;
using NSDiary.Model;
using NSGallery;
using NSGallery.Model;
using NSMapObject;
using NSRack;
using NSRack.Save;
using NSReward.Model;

public class ConditionTests
{
    /// <summary>
    /// Adds nothing to its base; it only gives the tests a row they can fill with conditions.
    /// </summary>
    sealed class Row : PrerequisiteModel;

    static Row With(params (string Id, string Value)[] conditions) =>
        new() { id = "row", prerequisites = [.. conditions.Select(c => new KeyStringPair(c.Id, c.Value))] };

    static HeadlessGame Shop()
    {
        var game = HeadlessGame.Start("taught");
        game.OpenShop();
        return game;
    }

    [Fact]
    public void A_condition_reports_once_when_it_becomes_true()
    {
        using var game = Shop();
        var condition = With(("ShopLevel", "2")).Prerequisites[0];
        var reports = 0;
        condition.OnPrerequisiteSatisfied += _ => reports++;
        Assert.False(condition.IsSatisfied());
        // Two gains, the second far beyond level 2, must still bring a single report.
        PlayerLevelController.Instance.AddExperience(30);
        PlayerLevelController.Instance.AddExperience(5000);
        Assert.True(condition.IsSatisfied());
        Assert.Equal(1, reports);
    }

    [Fact]
    public void A_building_says_nothing_of_another()
    {
        using var game = Shop();
        var condition = With(("BuildingLevel", "Forge|1")).Prerequisites[0];
        var reports = 0;
        condition.OnPrerequisiteSatisfied += _ => reports++;
        // The notifications are sent by hand and no building is raised, so the count depends on
        // which building is named. Iron Mine leaves it at 0, Forge brings it to 1, and Forge again
        // adds nothing.
        foreach (var (building, expected) in ((string, int)[])[("Iron Mine", 0), ("Forge", 1), ("Forge", 1)])
        {
            BuildingController.Instance.NotifyAll("OnBuildingLevelUp", BuildingController.Instance.Buildings.GetBuilding(building)!);
            Assert.Equal(expected, reports);
        }
    }

    [Fact]
    public void A_row_with_a_mistake_stays_locked()
    {
        using var game = Shop();
        Assert.True(With().CanUnlock);
        Assert.True(With(("ShopLevel", "1"), ("FinishTutorial", "")).CanUnlock);
        // The second id is misspelt on purpose.
        var broken = With(("ShopLevel", "1"), ("ShopLevle", "1"));
        // The first question throws, so the mistake is noticed; later ones answer false. The list
        // of conditions is then empty, which for a row without mistakes would mean unlocked, so
        // the failure has to be remembered apart from the list.
        Assert.Throws<InvalidOperationException>(() => broken.CanUnlock);
        Assert.False(broken.CanUnlock);
        Assert.Empty(broken.Prerequisites);
    }

    [Fact]
    public void Levels_pay_once_for_a_rise_and_end_with_the_table()
    {
        using var game = Shop();
        var level = PlayerLevelController.Instance.Level;
        var last = PlayerLevelRepository.Instance.GetLast()!;
        var ear = new Ear();
        PlayerLevelController.Instance.Attach(ear);
        // Enough experience to climb the whole table in one go. The crystals are paid once and one
        // level notification is sent, however many levels were passed.
        PlayerLevelController.Instance.AddExperience(last.NeededToLevel);
        Assert.True(level.IsMaxLevel);
        Assert.Equal(20, CurrenciesController.Instance.GetValue(Crystal.Id));
        Assert.Equal([$"level {last.LevelNumber}", "experience"], ear.Received);
        PlayerLevelController.Instance.AddExperience(50);
        // Experience beyond the last level is dropped, and the bar stays full.
        Assert.Equal((last.NeededToLevel, 1f), (level.Experience, game.Object("PlayerLevelView/filler").Require<Image>().FillAmount));
    }

    /// <summary>
    /// Serves several controllers at once. It writes down the sprite, not the name, of a received
    /// item, which is why the gallery item shows up as "sunset".
    /// </summary>
    sealed class Ear : IObserver
    {
        public readonly List<string> Received = [], Flashed = [];
        public int Slots;
        [ObserverMethod] void OnItemReceived(string name, string sprite, int amount) => Received.Add($"{sprite} {amount}");
        [ObserverMethod] void OnLevelUp(PlayerLevel level) => Received.Add($"level {level.LevelNumber}");
        [ObserverMethod] void OnAddExperience() => Received.Add("experience");
        [ObserverMethod] void OnFleshCurrency(string id) => Flashed.Add(id);
        [ObserverMethod] void OnAddCraftingSlot() => Slots++;
    }

    /// <summary>Which parts of the profile are others than before.</summary>
    static string Changed(string before)
    {
        var was = JsonDocument.Parse(before).RootElement;
        var now = JsonDocument.Parse(Json.Write(Profile.Instance.ProfileData!)).RootElement;
        // Compares the raw text of each top-level part and keeps the profile's own order, which
        // the expected strings must follow. A part missing from the earlier copy would throw.
        return string.Join(' ', now.EnumerateObject().Where(part => part.Value.GetRawText() != was.GetProperty(part.Name).GetRawText()).Select(part => part.Name));
    }

    /// <summary>
    /// The columns are the reward's kind and value, the profile parts it changes, what is
    /// announced, and the first currency flashed. Craft slot 1 changes nothing yet is announced,
    /// while slot 2 changes the craft part.
    /// </summary>
    [Theory]
    [InlineData("GoldReward", "250", "currencies achievementHolder", "Gold 250", "Gold")]
    [InlineData("CrystalReward", "7", "currencies", "Crystal 7")]
    [InlineData("CurrencyReward", "ShardDust|5", "currencies", "ShardDust 5", "ShardDust")]
    [InlineData("ConsumableReward", "bandage|2", "consumables", "bandage 2")]
    [InlineData("CraftSlotReward", "1", "", "CraftingSlot 1")]
    [InlineData("CraftSlotReward", "2", "craft", "CraftingSlot 2")]
    [InlineData("QuestSlotReward", "2", "quests", "QuestSlot 2")]
    [InlineData("DecorationReward", "Rug", "decorations", "Rug 1")]
    [InlineData("ShopCustomizationReward", "Mosaic", "shopCustomization", "Mosaic 1")]
    [InlineData("GalleryItemReward", "Sunset", "galleryHolder", "sunset 1")]
    [InlineData("GiftReward", "Tea|3", "gifts", "Tea 3")]
    [InlineData("ShardReward", "Maren|4", "customers quests", "Maren 4")]
    [InlineData("SubscriptionReward", "86400", "subscriptionOfferHolder", "")]
    [InlineData("CardFlipEventDeathCard", "", "", "")]
    public void A_silent_claim_gives_the_same_without_a_word(string kind, string value, string changed, string shown, string flashed = "")
    {
        using var game = Shop();
        GalleryItemRepository.Instance.Add(new GalleryItem { storyId = "Sunset", thumbnailPath = "sunset" });
        GiftRepository.Instance.Add(new Gift { id = "Tea" });
        var ear = new Ear();
        UIController.Instance.Attach(ear);
        CurrenciesController.Instance.Attach(ear);
        CraftController.Instance.Attach(ear);
        var reward = Property.CreateInstance<Reward>(new KeyStringPair(kind, value))!;
        // Taken right before the silent claim, so that the rows and listeners added above can't
        // show up as changes.
        var before = Json.Write(Profile.Instance.ProfileData!);
        reward.ClaimWithoutInfo();
        Assert.Empty(ear.Received);
        // A silent claim still notifies about a crafting slot that was really added, since Slots
        // counts 1 there.
        Assert.Equal((changed, changed == "craft" ? 1 : 0), (Changed(before), ear.Slots));
        // The same reward is claimed a second time, so what is announced mustn't depend on the
        // profile changing again.
        reward.Claim();
        Assert.Equal(shown, string.Join(',', ear.Received));
        Assert.Equal(flashed, ear.Flashed.FirstOrDefault() ?? "");
    }

    [Fact]
    public void Energy_never_passes_what_the_racks_hold()
    {
        using var game = Shop();
        var wallet = CurrenciesController.Instance;
        Assert.Equal(wallet.MaxEnergy, wallet.GetValue(Energy.Id));
        wallet.Put(Energy.ValueOf(20));
        Assert.Equal(wallet.MaxEnergy, wallet.GetValue(Energy.Id));
        // A rack less holds less.
        var racks = Profile.Instance.ProfileData!.Racks;
        racks.AddToShop(new RackInstance(RackRepository.Instance.GetByID("Weapon Rack")!, new Tile(0, 0)));
        wallet.Put(Energy.ValueOf(100));
        var most = wallet.MaxEnergy;
        MapObjectController.Instance.Store(racks.InShop[1]);
        // Adding nothing is enough to bring the energy down to the new limit. Two racks held the
        // most, one holds half of it.
        wallet.Put(Energy.ValueOf(0));
        Assert.Equal((most / 2, most / 2), (wallet.MaxEnergy, (int)wallet.GetValue(Energy.Id)));
        // Taking more than there is ends at zero, not below.
        wallet.Put(Energy.ValueOf(-100_000));
        Assert.Equal(0, wallet.GetValue(Energy.Id));
    }

    [Fact]
    public void Crystals_are_asked_for_twice_by_the_same_sender()
    {
        using var game = Shop();
        var wallet = CurrenciesController.Instance;
        wallet.Put(Crystal.ValueOf(50));
        var (a, b) = (new object(), new object());
        // The first request only asks. The one from b is a new question despite the equal price,
        // and 11 is more than b was asked about, so both are refused. After that 10 goes through.
        Assert.False(wallet.Take(Crystal.ValueOf(10), a));
        Assert.False(wallet.Take(Crystal.ValueOf(10), b));
        // The price rose in between.
        Assert.False(wallet.Take(Crystal.ValueOf(11), b));
        Assert.True(wallet.Take(Crystal.ValueOf(10), b));
        // Without a sender nothing is asked and the crystals go at once.
        Assert.True(wallet.Take(Crystal.ValueOf(10), null));
        // Refused because only 30 of the 50 are left.
        Assert.False(wallet.Take(Crystal.ValueOf(60), a));
        Assert.Equal(30, wallet.GetValue(Crystal.Id));
    }

    /// <summary>
    /// No time left, or less than none, costs nothing, while any started stretch costs at least 1.
    /// Long waits get cheaper by the second: an hour costs 15, and at that rate a million seconds
    /// would cost about 4167 instead of 150.
    /// </summary>
    [Theory]
    [InlineData(-5, 0)]
    [InlineData(0, 0)]
    [InlineData(59, 1)]
    [InlineData(60, 1)]
    [InlineData(299, 2)]
    [InlineData(3600, 15)]
    [InlineData(1_000_000, 150)]
    public void Rush_prices_follow_the_time_left(long seconds, long price)
    {
        using var game = Shop();
        Assert.Equal(price, TimeToCrystalRepository.Instance.GetCrystalPrice(seconds).Value);
    }
}
