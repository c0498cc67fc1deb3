namespace CopperKettle.Tests.Interface;

using System.Numerics;
using NSCopperKettle.Model;

public sealed class CounterTests : ShopGame
{
    string GoldText => Game.Text("GoldView");

    [Fact]
    public void Gold_flies_to_its_counter_which_counts_up_when_it_arrives()
    {
        Give(Gold.ValueOf(100));
        Assert.Equal("100", GoldText);
        Wallet.Put(Gold.ValueOf(150_000));
        PickupController.Instance.Pickup(Vector3.Zero, Gold.ValueOf(150_000));
        Game.Run(1);
        Assert.Equal("100", GoldText);
        Assert.Equal(5, Game.Object("PickupView").Children.Count(c => c.Active));
        Game.Run(1);
        Assert.NotEqual("100", GoldText);
        Game.Run(2);
        Assert.Equal("150.1K", GoldText);
        Assert.DoesNotContain(Game.Object("PickupView").Children, c => c.Active);
    }

    [Fact]
    public void Nothing_flies_to_a_counter_that_a_panel_has_hidden_meanwhile()
    {
        PickupController.Instance.Pickup(Vector3.Zero, Gold.ValueOf(5));
        PickupController.Instance.Pickup(Vector3.Zero, Energy.ValueOf(5));
        Game.Run(0.4);
        Assert.Equal(10, Game.Object("PickupView").Children.Count(c => c.Active));
        Game.Tap("BottomMenu/craft");
        Game.Run(1.1);
        Assert.Equal(5, Game.Object("PickupView").Children.Count(c => c.Active));
        Game.Press(Key.Escape);
    }

    [Fact]
    public void Spent_energy_falls_off_its_counter()
    {
        var most = Wallet.MaxEnergy;
        Assert.Equal($"{most}/{most}", Game.Text("EnergyView/amountText"));
        Wallet.Take(Energy.ValueOf(5));
        Game.Run(0.1);
        Assert.Equal($"{most - 5}/{most} -5", Game.Text("EnergyView"));
        Game.Run(5);
        Assert.Equal($"{most - 5}/{most}", Game.Text("EnergyView"));
        Assert.Equal((most - 5f) / most, Game.Object("EnergyView/filler").Require<Image>().FillAmount, 3);
    }

    [Fact]
    public void What_flies_over_the_map_lands_where_its_goal_was()
    {
        var (thing, goal) = (new SceneObject("sword"), new SceneObject("rack"));
        Scenes.Current!.Add(thing);
        Scenes.Current.Add(goal);
        goal.Transform.Position = new Vector3(3, 2, 0);
        var landed = false;
        PickupController.Instance.PickupMap(thing.Transform, new Vector3(-1, 0, 0), goal.Transform, () => landed = true);
        Game.Run(1);
        goal.Transform.Position = new Vector3(9, 9, 0);
        Game.Run(1.3);
        Assert.True(landed);
        Assert.Equal((new Vector3(3, 2, 0), Vector3.One, 0f), (thing.Transform.Position, thing.Transform.LocalScale, thing.Transform.Angle));
    }

    [Fact]
    public void What_vanishes_on_its_way_leaves_no_sparks_behind()
    {
        var (thing, goal) = (new SceneObject("sword"), new SceneObject("trunk"));
        Scenes.Current!.Add(thing);
        Scenes.Current.Add(goal);
        var landed = false;
        PickupController.Instance.PickupMap(thing.Transform, Vector3.Zero, goal.Transform, () => landed = true);
        Game.Run(0.5);
        thing.Destroy();
        Game.Run(4);
        Assert.False(landed);
        Assert.DoesNotContain(Game.Object("PickupView").Children, c => c.Active);
    }
}
