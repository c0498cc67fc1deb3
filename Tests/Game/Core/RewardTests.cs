/*
 * Checks what each kind of reward gives the player and what it announces. A reward is made from a
 * kind and an argument text, then claimed with or without information. The whole profile, written
 * as JSON before and after, shows whether anything was given, wherever it is kept. Events of the
 * hub, the wallet and the crafting controller go into one list, so their order can be compared as
 * well.
 */
namespace CopperKettle.Tests.Core;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCraft;
using NSReward.Model;

public sealed class RewardTests : ShopGame
{
    sealed class Ear : IObserver
    {
        public readonly List<string> Heard = [];
        [ObserverMethod] void OnItemReceived(string name, string spriteId, int amount) => Heard.Add($"{spriteId} {amount}");
        [ObserverMethod] void OnFleshCurrency(string id) => Heard.Add(id + "!");
        [ObserverMethod] void OnAddCraftingSlot() => Heard.Add("slot");
    }

    readonly Ear ear = new();

    public RewardTests()
    {
        Hub.Attach(ear);
        Wallet.Attach(ear);
        CraftController.Instance.Attach(ear);
    }

    static Reward Make(string kind, string args) => Property.CreateInstance<Reward>(new KeyStringPair(kind, args))!;
    static string Owned() => Json.Write(Profile.Instance.ProfileData!);

    /// <summary>
    /// The third value is what is heard on a silent claim, the fourth on an open one. Gold flashes
    /// its currency in both cases, and 3000000000 is announced as 2147483647, the largest int,
    /// because the handler takes an int.
    /// </summary>
    [Theory]
    [InlineData("CrystalReward", "5", "", "Crystal 5")]
    [InlineData("GoldReward", "3000000000", "Gold!", "Gold! Gold 2147483647")]
    [InlineData("CurrencyReward", "ShardDust|7", "ShardDust!", "ShardDust! ShardDust 7")]
    [InlineData("DecorationReward", "Rug", "", "Rug 1")]
    [InlineData("ConsumableReward", "Potion|2", "", "Potion 2")]
    [InlineData("ShardReward", "Blair|3", "", "Blair 3")]
    [InlineData("SubscriptionReward", "86400", "", "")]
    public void What_is_given_silently_is_given_all_the_same(string kind, string args, string silently, string aloud)
    {
        var reward = Make(kind, args);
        var before = Owned();
        reward.ClaimWithoutInfo();
        var after = Owned();
        Assert.NotEqual(before, after);
        Assert.Equal(silently, string.Join(' ', ear.Heard));
        // Emptied so that the second comparison holds only what Claim announces.
        ear.Heard.Clear();
        Game.Run(0.1);
        reward.Claim();
        Assert.NotEqual(after, Owned());
        Assert.Equal(aloud, string.Join(' ', ear.Heard));
    }

    /// <summary>
    /// The energy is full at first. With 10 used, 10 of the 40 fit and 30 are left over; with 40
    /// used, all of it fits.
    /// </summary>
    [Theory]
    [InlineData(0, "40 energy didn't fit", false)]
    [InlineData(10, "30 energy didn't fit", true)]
    [InlineData(40, "", true)]
    public void Energy_that_does_not_fit_is_told_and_stays_there(int used, string told, bool flies)
    {
        Wallet.Take(Energy.ValueOf(used));
        Make("CurrencyReward", "Energy|40").Claim();
        Game.Run(1);
        // In the last case the expected text is empty and would be found in any text, so this line
        // checks that the message is absent.
        Assert.Equal(told.Length > 0, Game.Text("ItemsReceived").Contains("didn't fit"));
        Assert.Contains(told, Game.Text("ItemsReceived"));
        Game.Press(Key.Escape);
        Game.Run(0.3);
        // Something flies only when at least part of the energy was received.
        Assert.Equal(flies, Game.Find<NSCopperKettle.View.PickupView>().IsFlying);
    }

    [Fact]
    public void A_recipe_is_learned_once()
    {
        var before = Owned();
        var recipe = Make("BlueprintReward", "Sword_1_2");
        recipe.ClaimWithoutInfo();
        var after = Owned();
        Assert.NotEqual(before, after);
        // The recipe is known by now, so claiming it again must leave the profile as it is.
        recipe.Claim();
        Assert.Equal(after, Owned());
    }

    [Fact]
    public void A_slot_is_added_only_up_to_its_number()
    {
        var owned = CraftController.Instance.Craft.SlotCount;
        // The argument is the number of slots to reach, not how many to add. The second claim
        // finds that number reached and adds none.
        var next = Make("CraftSlotReward", $"{owned + 1}");
        next.ClaimWithoutInfo();
        next.Claim();
        Assert.Equal(owned + 1, CraftController.Instance.Craft.SlotCount);
        // The slot comes from the silent claim. The open claim still announces the item, with the
        // slot number as its amount.
        Assert.Equal(["slot", $"CraftingSlot {owned + 1}"], ear.Heard);
    }

    [Fact]
    public void The_losing_card_gives_nothing()
    {
        var before = Owned();
        var card = Make("CardFlipEventDeathCard", "");
        card.Claim();
        // The picture goes by the name of the kind, and the amount is 0.
        Assert.Equal((before, "CardFlipEventDeathCard", 0), (Owned(), card.GetSpriteId(), card.GetRewardAmount()));
        Assert.Empty(ear.Heard);
    }
}
