namespace CopperKettle.Tests.Interface;

using System.Numerics;

/// <summary>Who looks for what can't be read or pressed has to see it.</summary>
public sealed class EyesTests : ShopGame
{
    static readonly Dictionary<string, Action<HeadlessGame>> faults = new()
    {
        ["nothing"] = _ => { },
        ["close: is covered by"] = game => Cover(game, "MainMenu/content/Window/close", catches: true),
        ["close: is covered or cut off"] = game => Cover(game, "MainMenu/content/Window/close", catches: false),
        ["is covered or cut off"] = game => Cover(game, "MainMenu/giftCode/caption", catches: false, part: 0.5f),
        ["leaves the screen"] = game => game.Object("MainMenu/content/Window").Rect.AnchoredPosition += new Vector2(600, 0),
        ["is as pale as"] = game => game.Object("MainMenu/giftCode/caption").Require<Label>().Color = Theme.Current.Colour("parchment"),
    };

    public static TheoryData<string> Faults => [.. faults.Keys];

    static void Cover(HeadlessGame game, string what, bool catches, float part = 1)
    {
        var thing = game.Object(what);
        var lid = new SceneObject("Lid", thing.Parent, rect: true);
        (lid.Rect.AnchorMin, lid.Rect.AnchorMax, lid.Rect.Pivot) = (thing.Rect.AnchorMin, thing.Rect.AnchorMax, thing.Rect.Pivot);
        (lid.Rect.SizeDelta, lid.Rect.AnchoredPosition) = (thing.Rect.Size * new Vector2(part, 1), thing.Rect.AnchoredPosition);
        lid.Add<LayoutElement>().Ignored = true;
        lid.Add<Image>().CatchesPointer = catches;
    }

    [Theory]
    [MemberData(nameof(Faults))]
    public void What_does_not_fit_is_seen(string fault)
    {
        Game.Tap("TopMenu/menu");
        Game.Run(1);
        faults[fault](Game);
        Game.Run(0.5);
        var seen = string.Join('\n', Misfit.On(Game).Select(misfit => $"{misfit}"));
        if (fault == "nothing") Assert.Equal("", seen);
        else Assert.Contains(fault, seen);
    }

    [Fact]
    public void What_was_scrolled_away_covers_nothing()
    {
        Game.Tap("BottomMenu/inventory");
        Game.Run(1);
        var words = Game.Object("InventoryPanel/inventoryItems/capacityText");
        var away = words.Copy(Game.Object("InventoryPanel/inventoryItems/cards").Require<ScrollView>().Content.Object);
        away.GetOrAdd<LayoutElement>().Ignored = true;
        away.Rect.Position = words.Rect.Position;
        away.Rect.AnchoredPosition += new Vector2(60, 0);
        Game.Run(0.5);
        Assert.Empty(Misfit.On(Game));
    }
}
