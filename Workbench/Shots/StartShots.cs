/*
 * Brings a game that has just started to one moment of its loading screen and leaves it there for
 * the picture. Shots.Open runs the steps; none of them calls OpenShop, since what comes before the
 * shop is wanted. Most wait with Until for a sign on the screen, then run a little longer so that
 * it settles.
 */
namespace CopperKettle.Workbench;

using Hollix;
using NSLoading.View;

static class StartShots
{
    public static readonly Shot[] All =
    [
        new("start-language", game =>
        {
            game.Until(() => game.IsShown("LanguagesPanel/content"), "the choice of language");
            game.Run(1);
        }, "new"),
        new("start-loading", game =>
        {
            // Everything is here already; for the picture it comes from far away.
            RemoteContent.Simulation = new ContentSimulation { Size = 5_400_000 };
            game.Until(() => game.Find<LoadingProgress>().Object.Find("filler")!.Require<Slider>().Value > 0.5f, "half of the bar");
        }),
        new("start-reload", game =>
        {
            // Fails says true to whatever it is asked, so the download cannot succeed and the
            // reload button is what to wait for.
            RemoteContent.Simulation = new ContentSimulation { Size = 5_400_000, BytesPerSecond = 20_000_000, Fails = _ => true };
            game.Until(() => game.IsShown("LoadingProgress/reloadButton"), "the way on");
            game.Run(0.2);
        }),
        new("start-ready", game =>
        {
            game.Until(() => game.IsShown("LoadingProgress/startGameButton"), "the start button");
            game.Run(0.2);
        }),
        new("first-picture", game =>
        {
            game.Until(() => game.IsShown("LoadingProgress/startGameButton"), "the start button");
            var screen = game.Object("LoadingProgress");
            // Only "night" and "ShopWindow" stay on. The children are copied to an array first, so
            // switching them cannot disturb the walk.
            foreach (var part in screen.Children.ToArray()) part.SetActive(part.Name is "night" or "ShopWindow");
            foreach (var canvas in Scenes.All<ScreenCanvas>().Where(canvas => canvas != screen.Transform.Canvas).ToArray()) canvas.Object.SetActive(false);
        }),
        new("start-intro", game => game.Run(1.25)),
        new("start-opening", game =>
        {
            game.Until(() => game.IsShown("LoadingProgress/startGameButton"), "the start button");
            game.Tap("LoadingProgress/startGameButton");
            // No run follows, as more time would let the picture fade further.
            game.Until(() => game.Find<SplashImageView>().Require<OpacityGroup>().Alpha < 0.6f, "the half faded picture");
        }),
    ];
}
