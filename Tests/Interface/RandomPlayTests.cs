namespace CopperKettle.Tests.Interface;

using System.Numerics;

/// <summary>Somebody who presses whatever there is, wherever it is, and now and then a key.</summary>
public sealed class RandomPlayTests : ShopGame
{
    static readonly Key[] keys = [Key.Escape, Key.Enter, Key.Tab, Key.Left, Key.Down, Key.Space];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Nothing_that_can_be_pressed_breaks_the_screen(int seed)
    {
        var dice = new Random(seed);
        Give(NSCopperKettle.Model.Gold.ValueOf(5000), NSCopperKettle.Model.Crystal.ValueOf(200));
        for (var i = 0; i < 250; i++)
        {
            var buttons = Scenes.All<Button>().Where(b => b.CanUse && b.Object.Name is not ("logoutButton" or "linkAccountButton")).ToArray();
            if (dice.Next(5) == 0) Game.Press(keys[dice.Next(keys.Length)]);
            else if (dice.Next(4) == 0 || buttons.Length == 0) Game.TapAt(new Vector2(dice.Next(Screen.Width), dice.Next(Screen.Height)));
            else Game.TapAt(buttons[dice.Next(buttons.Length)].Rect.Middle());
            Assert.Equal("Main", Scenes.Current?.Name);
        }
        for (var i = 0; i < 40 && Keys.TopWindow != null; i++)
        {
            Game.Press(Key.Escape);
            Game.Run(1);
            // On a busy computer it loads longer than these seconds last.
            Game.Until(() => !NSQuillet.QuilletController.Instance.IsLoadingStory, "the story");
            // What has to be read has no other end.
            if (Game.IsShown("StoryScreen")) Game.SkipStory();
            if (Game.IsShown("infoPanel/turn")) Game.Press(Key.Enter);
        }
        Assert.Null(Keys.TopWindow);
        Assert.Equal(0, PopupController.Instance.WindowsCount);
        Hub.ShowMainScreen();
        Game.Run(0.2);
        Assert.True(Game.IsShown("BottomMenu") && Game.IsShown("TopMenu"));
    }
}
