namespace CopperKettle.Tests.Core;

using CopperKettle.Backend;
using CopperKettle.Hosting;

public class StartTests
{
    [Fact]
    public void A_new_player_chooses_a_language_and_opens_the_shop()
    {
        using var game = HeadlessGame.Start();
        game.Until(() => game.IsShown("LanguagesPanel/content"), "the choice of language");
        game.Run(1);
        game.Tap("LanguagesPanel/de");
        game.Until(() => game.IsShown("LoadingProgress/startGameButton"), "the start button");
        Assert.Equal("Laden öffnen", game.Text("LoadingProgress/startGameButton"));
        game.Tap("LoadingProgress/startGameButton");
        game.Until(() => SceneController.Instance.IsMain, "the shop");
        game.Run(1);
        Assert.Empty(game.Complaints);
    }
}
