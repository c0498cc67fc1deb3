namespace CopperKettle.Tests.Server;

using System.Text;
using System.Text.Json.Nodes;
using CopperKettle.Backend;
using NSCopperKettle.Model;
using NSServer;
using NSVantora;

public class SecondWindowTests
{
    /// <summary>The same player in another window, as the server sees it.</summary>
    sealed class Window(HeadlessGame game) : IDisposable
    {
        readonly HttpClient web = new() { BaseAddress = game.Server.Address };
        string player = "";

        public JsonNode Profile { get; private set; } = new JsonObject();

        public void Open()
        {
            var driver = VantoraController.GetOrCreate();
            var answer = Send(HttpMethod.Post, "api/vantora/login", new JsonObject { ["accessToken"] = driver.GetAccessToken(), ["deviceId"] = driver.DeviceId });
            player = (string)answer["playerId"]!;
            web.DefaultRequestHeaders.Add("X-Auth-Token", (string)answer["xAuthToken"]!);
            Load();
        }

        public void Load() => Profile = Send(HttpMethod.Get, $"api/vantora/profile?playerId={player}")["userProfile"]!;

        public void Save(string name)
        {
            Profile["playerName"] = name;
            Send(HttpMethod.Post, "api/vantora/profile", new JsonObject { ["playerId"] = player, ["profile"] = Profile.DeepClone() });
        }

        JsonNode Send(HttpMethod method, string path, JsonNode? body = null)
        {
            using var request = new HttpRequestMessage(method, path);
            if (body != null) request.Content = new StringContent(Cryptography.Encrypt(body.ToJsonString())!, Encoding.UTF8, "text/plain");
            using var answer = web.Send(request);
            var text = Cryptography.Decrypt(answer.Content.ReadAsStringAsync().Result)!;
            return text.StartsWith('{') ? JsonNode.Parse(text)! : new JsonObject();
        }

        public void Dispose() => web.Dispose();
    }

    [Fact]
    public void The_older_window_says_so_stops_saving_and_goes_on_with_what_the_newer_one_did()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer()).OpenShop();
        using var other = new Window(game);
        void Save()
        {
            ProfileController.Instance.RequestSave();
            game.Run(0.2);
            game.Until(() => GameHost.IsSaved, "the end of saving");
        }
        CurrenciesController.Instance.Put(Gold.ValueOf(5));
        Save();
        other.Open();
        other.Save("the newer window was here");

        CurrenciesController.Instance.Put(Gold.ValueOf(1000));
        Assert.False(game.IsShown("LoggedInOnAnotherDevice/content"));
        Save();
        // Meant for what was open before.
        game.Press(Key.Enter);
        game.Run(0.5);
        Assert.True(game.IsShown("LoggedInOnAnotherDevice/content"));
        game.Run(130);
        Save();
        other.Load();
        Assert.Equal("the newer window was here", (string?)other.Profile["playerName"]);

        game.Tap("LoggedInOnAnotherDevice/content/Button");
        game.OpenShop();
        Assert.Equal(5, CurrenciesController.Instance.GetValue(Gold.Id));
        Save();
        Assert.False(game.IsShown("LoggedInOnAnotherDevice/content"));
    }

    [Fact]
    public void Whoever_closes_the_older_window_learns_what_is_lost_with_it()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer()).OpenShop();
        using var other = new Window(game);
        other.Open();
        CurrenciesController.Instance.Put(Gold.ValueOf(1000));
        void CloseWindow()
        {
            game.Engine.Focus(false);
            game.Engine.Pause(true);
            game.Until(() => GameHost.IsSaved, "the end of saving");
        }
        CloseWindow();
        Assert.True(GameHost.AsksToStay());
        game.Engine.Pause(false);
        game.Engine.Focus(true);
        Assert.Contains("another window", game.Text("NoConnectionInfo/content"));
        Assert.Contains("Back", game.Text("NoConnectionInfo/content/tryAgain"));
        game.Tap("NoConnectionInfo/content/tryAgain");
        game.Run(2);
        Assert.True(game.IsShown("LoggedInOnAnotherDevice/content"));
        CloseWindow();
        Assert.False(GameHost.AsksToStay());
    }

    /// <summary>She played in the other window, closed it, and finds this one behind it.</summary>
    [Fact]
    public void A_title_that_waited_for_long_opens_the_shop_as_the_other_window_left_it()
    {
        using var game = HeadlessGame.Start("rich");
        game.Until(() => game.IsShown("LoadingProgress/startGameButton"), "the start button");
        using var other = new Window(game);
        other.Open();
        other.Profile["level"]!["experience"] = 77;
        other.Profile["settingsHolder"]!["localization"] = "de";
        other.Save("the other window");
        game.Run(100);
        game.OpenShop();
        Assert.Equal(77, NSCopperKettle.Save.Profile.Instance.ProfileData!.Level.Experience);
        Assert.Contains("Werkstatt", game.Text("BottomMenu"));
        game.Run(70);
        game.Until(() => GameHost.IsSaved, "the end of saving");
        Assert.False(game.IsShown("LoggedInOnAnotherDevice/content"));
    }

    /// <summary>Whoever opens the game twice on the first day finds one shop, in whichever window she goes on.</summary>
    [Fact]
    public void Windows_that_are_opened_at_once_on_the_first_day_are_the_same_guest()
    {
        var folder = Directory.CreateTempSubdirectory("copper-kettle-").FullName;
        using var game = HeadlessGame.Start(player: null, folder: folder);
        var first = App.DeviceId;
        // The second one looks before the first has written anything.
        game.KillAndPlayOn(meanwhile: () => File.Delete(Path.Combine(folder, "preferences.json")));
        Assert.Equal(first, App.DeviceId);
    }
}
