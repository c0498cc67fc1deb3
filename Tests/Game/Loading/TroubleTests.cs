namespace CopperKettle.Tests.Loading;

using CopperKettle.Backend;
using NSCopperKettle.Model;
using Vantora.Pages;

/// <summary>Whatever goes wrong on the way into the shop has its screen and a way on, and the shop is as it was.</summary>
public class TroubleTests
{
    const string Error = "LoadingErrorWindow/content", Start = "LoadingProgress/startGameButton";

    static HeadlessGame Returning(Faults faults, Func<string, string>? change = null)
    {
        var player = Profiles.Make("rich");
        return HeadlessGame.Start(player with { Profile = change?.Invoke(player.Profile!) ?? player.Profile }, faults);
    }

    static void IsAsItWas(HeadlessGame game)
    {
        game.OpenShop();
        Assert.Equal(12_480, CurrenciesController.Instance.GetValue(Gold.Id));
    }

    [Theory]
    [InlineData("POST /api/vantora/login", 500, "server error")]
    [InlineData("POST /api/vantora/login", 200, "{}")]
    [InlineData("POST /api/vantora/login", 200, """{"playerId":"", "xAuthToken": "secret"}, and more""")]
    [InlineData("GET /api/vantora/profile", 500, "server error")]
    [InlineData("GET /api/vantora/profile", 200, "<html>Welcome to the hotel</html>")]
    [InlineData("GET /api/vantora/profile", 200, """{"error":"busy"}""")]
    [InlineData("GET /StreamingAssets/repository_", 500, "server error")]
    [InlineData("GET /StreamingAssets/repository_", 200, "no bundle")]
    [InlineData("GET /StreamingAssets/repository_", 200, "")]
    [InlineData("GET /StreamingAssets/repository_", 200, "eJwLLE0tLtEPBJF6WcX5eY8aFlYr")]
    public void A_server_that_fails_once_is_asked_again(string request, int status, string text)
    {
        var faults = new Faults();
        // The program asks once for the tables before anybody needs them.
        faults.Fail(request, status, text, times: request.Contains("repository_") ? 2 : 1);
        using var game = Returning(faults);
        game.Until(() => game.IsShown(Error) || game.IsShown(Start), "the trouble");
        Assert.True(game.IsShown(Error));
        // No language is loaded yet.
        Assert.DoesNotContain("LoadingErrorInfo", game.Text(Error));
        Assert.DoesNotContain(game.Complaints, line => line.Contains("secret"));
        faults.Clear();
        game.Tap("LoadingErrorWindow/tryAgain");
        IsAsItWas(game);
    }

    [Fact]
    public void A_version_without_tables_has_to_be_updated()
    {
        var faults = new Faults();
        faults.Fail("GET /StreamingAssets/repository_", 404);
        using var game = Returning(faults);
        game.Until(() => game.IsShown("UpdateGame/content"), "the message");
        Assert.False(game.IsShown(Error));
    }

    [Fact]
    public void A_language_that_fails_can_be_chosen_again()
    {
        var faults = new Faults();
        faults.Fail("GET /StreamingAssets/Localization/", times: 1);
        using var game = Returning(faults);
        game.Until(() => game.IsShown("LanguagesPanel/content"), "the choice of language");
        game.Tap("LanguagesPanel/de");
        IsAsItWas(game);
    }

    [Fact]
    public void In_the_shop_a_language_that_cant_be_had_leaves_the_one_in_force()
    {
        var faults = new Faults();
        using var game = Returning(faults);
        game.OpenShop();
        faults.Fail("GET /StreamingAssets/Localization/");
        game.Tap("TopMenu/menu");
        game.Tap("MainMenu/language/button");
        game.Tap("LanguagesPanel/de");
        game.Until(() => !LocalizationController.Instance.IsLoadingLanguage, "the end of the download");
        Assert.True(game.IsShown("LanguagesPanel/content"));
        game.Press(Key.Escape);
        Assert.False(game.IsShown("LanguagesPanel/content"));
        Assert.Contains("Music", game.Text("MainMenu"));
    }

    [Fact]
    public void Pictures_that_fail_are_made_ready_again()
    {
        using var game = Returning(new Faults());
        // The first failure is made good without a word.
        var failures = 2;
        RemoteContent.Simulation = new ContentSimulation { Size = 1_000_000, BytesPerSecond = 20_000_000, Fails = _ => failures-- > 0 };
        game.Until(() => game.IsShown("LoadingProgress/reloadButton"), "the trouble");
        game.Tap("LoadingProgress/reloadButton");
        IsAsItWas(game);
    }

    [Fact]
    public void Words_in_a_saved_game_never_start_a_new_one()
    {
        using var game = Returning(new Faults(), profile => profile.Replace("\"playerName\":\"", "\"playerName\":\"file not found "));
        IsAsItWas(game);
    }

    [Fact]
    public void A_log_in_page_left_open_for_long_still_leads_into_the_game()
    {
        var faults = new Faults();
        using var game = Returning(faults);
        faults.Clear();
        game.Until(() => Scenes.Find<PageView>()?.Name == "log-in", "the log-in page");
        game.Engine.Pause(true);
        game.Skip(TimeSpan.FromMinutes(11));
        game.Engine.Pause(false);
        game.Run(0.2);
        game.Until(() => Web.Running == 0, "the end of all requests");
        Assert.False(game.IsShown(Error));
        game.Find<PageView>().Press("guest");
        game.OpenShop();
    }

    [Fact]
    public void A_language_that_arrives_after_a_new_beginning_opens_no_shop_before_the_profile_is_there()
    {
        var faults = new Faults();
        using var game = HeadlessGame.Start(new PreparedPlayer(), faults);
        game.Until(() => game.IsShown("LanguagesPanel/content"), "the choice of language");
        faults.Slow("POST /api/vantora/login", TimeSpan.FromMilliseconds(400));
        SceneController.Instance.LoadLoadingScene();
        game.Run(0.05);
        LocalizationController.Instance.ChangeLanguage("en");
        game.Until(() => game.IsShown("LanguagesPanel/content") || game.IsShown(Start), "the end of loading");
        Assert.False(game.IsShown(Start));
    }
}
