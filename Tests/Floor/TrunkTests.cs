/*
 * Checks that a crafted item is seen flying into a trunk only when a pickup came before it, by
 * sending the controllers' notifications by hand and counting the visible item views.
 */
namespace CopperKettle.Tests.Floor;

using NSCopperKettle.Save;
using NSCraft;
using NSCraft.Save;
using NSCraft.View;
using NSRack;

public class TrunkTests
{
    [Fact]
    public void Goods_fly_from_where_they_were_made_into_the_trunk()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var trunk = Profile.Instance.ProfileData!.Trunks.InShop[0];
        var sword = new CraftedItem("Sword_1_1", "Epic");
        var made = Scenes.Find<NSCopperKettle.View.GoldView>()!;
        // Counts views with at least one enabled sprite, so a view that stays in the scene but is
        // hidden doesn't count.
        int Flying() => Scenes.All<CraftedItemQualityViewShop>().Count(view => view.Object.All<MapSprite>().Any(part => part.Enabled));

        Profile.Instance.ProfileData.CraftedItems.Put(sword, 1);
        // The pickup names the view the flight starts from and has to come before the trunk's
        // notification. One pickup serves one flight.
        CraftController.Instance.NotifyAll("OnPickupCraftedItem", sword, made);
        RackController.Instance.NotifyAll("OnPutCraftedItemInTrunk", trunk, sword);
        game.Run(0.2);
        Assert.Equal(1, Flying());
        Assert.Contains(Scenes.All<MapSprite>(), part => part is { Enabled: true, Sprite.Name: "Sword_1_1_Outline" });
        game.Run(4);
        Assert.Equal(0, Flying());
        // Nothing was picked up for this one.
        RackController.Instance.NotifyAll("OnPutCraftedItemInTrunk", trunk, sword);
        game.Run(0.2);
        Assert.Equal(0, Flying());
        game.AssertNoComplaints();
    }
}
