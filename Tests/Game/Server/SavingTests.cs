namespace CopperKettle.Tests.Server;

using CopperKettle.Backend;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using Vantora.Pages;

public class SavingTests
{
    sealed class Ear : IObserver
    {
        public int Saved, Failed;
        [ObserverMethod] void OnSaveProfile() => Saved++;
        [ObserverMethod] void OnSaveProfileFailed() => Failed++;

        public readonly List<long> Downloads = [];
        [ObserverMethod] void OnDownloadAddressablese(long bytes) => Downloads.Add(bytes);
    }

    static (HeadlessGame Game, Ear Ear) Shop()
    {
        var game = HeadlessGame.Start(new PreparedPlayer());
        game.OpenShop();
        var ear = new Ear();
        ProfileController.Instance.Attach(ear);
        return (game, ear);
    }

    static void Quiet(HeadlessGame game)
    {
        game.Run(0.2);
        game.Until(() => Web.Running == 0 && NSServer.Server.Instance.SavesInFlight == 0, "the end of all requests");
        game.Run(0.1);
    }

    [Fact]
    public void Many_wishes_give_one_save_and_every_minute_one_more()
    {
        var (game, ear) = Shop();
        using var _ = game;
        for (var i = 0; i < 10; i++) ProfileController.Instance.RequestSave();
        Quiet(game);
        Assert.Equal(1, ear.Saved);
        game.Run(61);
        Quiet(game);
        Assert.Equal(2, ear.Saved);
        game.Engine.Focus(false);
        game.Engine.Focus(true);
        game.Engine.Focus(false);
        Quiet(game);
        Assert.Equal(3, ear.Saved);
        ProfileController.Instance.RequestSave();
        game.Engine.Pause(true);
        Quiet(game);
        Assert.Equal(4, ear.Saved);
    }

    [Fact]
    public void The_second_failure_in_a_row_tells_the_player_who_can_try_again()
    {
        var (game, ear) = Shop();
        using var _ = game;
        game.Server.Faults.Fail("POST /api/vantora/profile", times: 2);
        ProfileController.Instance.RequestSave();
        Quiet(game);
        Assert.False(game.IsShown("NoConnectionInfo/content"));
        ProfileController.Instance.RequestSave();
        Quiet(game);
        Assert.True(game.IsShown("NoConnectionInfo/content"));
        game.Tap("NoConnectionInfo/content/tryAgain");
        Quiet(game);
        Assert.Equal((1, 2), (ear.Saved, ear.Failed));
        Assert.False(game.IsShown("NoConnectionInfo/content"));
    }

    [Fact]
    public void A_full_disk_is_said_at_once_and_whoever_closes_the_window_is_asked()
    {
        var (game, _) = Shop();
        using var __ = game;
        Assert.False(GameHost.AsksToStay());
        game.Server.Faults.Fail("POST /api/vantora/profile", 507, "disk full", times: 2);
        ProfileController.Instance.RequestSave();
        Quiet(game);
        Assert.Contains("computer's disk is full", game.Text("NoConnectionInfo/content"));
        Assert.False(game.IsShown("NoConnectionInfo/content/closeAnyway"));

        Assert.True(GameHost.AsksToStay());
        game.Tap("NoConnectionInfo/content/tryAgain");
        Quiet(game);
        // The account page lies over everything else.
        _ = Vantora.SdkManager.Instance.OpenTopUpPageAsync();
        game.Until(() => Scenes.Find<PageView>() is { Name.Length: > 0 }, "the page");
        Assert.True(GameHost.AsksToStay());
        game.Run(0.1);
        game.Tap("NoConnectionInfo/content/closeAnyway");
        Assert.True(game.Engine.WantsToQuit);
        Assert.False(GameHost.AsksToStay());
    }

    [Fact]
    public void An_older_save_that_arrives_late_does_not_make_up_for_the_newest()
    {
        var (game, _) = Shop();
        using var __ = game;
        Quiet(game);
        var (server, send, isThere) = (NSServer.Server.Instance, Web.Sender, new System.Threading.Tasks.TaskCompletionSource());
        Web.Sender = async (request, cancel) =>
        {
            await isThere.Task;
            await send(request, cancel);
        };
        server.SavePlayerProfile();
        game.Until(() => Web.Running == 1, "the older one");
        Web.Sender = (_, _) => throw new HttpRequestException("lost");
        server.SavePlayerProfile();
        game.Until(() => server.SavesInFlight == 1, "the failure");
        Web.Sender = send;
        isThere.SetResult();
        Quiet(game);
        Assert.True(server.HasUnsavedProgress);
    }

    [Fact]
    public void A_half_made_new_game_is_never_saved()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer());
        game.OpenShop();
        Profile.Instance.SetProfile(ProfileData.BeginNew());
        var ear = new Ear();
        ProfileController.Instance.Attach(ear);
        NSServer.Server.Instance.SavePlayerProfile();
        Quiet(game);
        Assert.Equal((0, 0), (ear.Saved, ear.Failed));
    }

    [Fact]
    public void Away_for_ten_minutes_the_game_starts_anew_with_everything_as_it_was()
    {
        var (game, ear) = Shop();
        using var _ = game;
        CurrenciesController.Instance.Put(Gold.ValueOf(77));
        var start = FrameTime.SinceStart;
        game.Engine.Pause(true);
        Quiet(game);
        game.Run(start + 599 - FrameTime.SinceStart);
        game.Engine.Pause(false);
        game.Run(0.1);
        Assert.True(SceneController.Instance.IsMain);

        // What would be downloaded if it were not there already.
        RemoteContent.Simulation = new ContentSimulation { Size = 1_000_000 };
        NSServer.ServerController.Instance.Attach(ear);
        var opening = Vantora.SdkManager.Instance.OpenTopUpPageAsync();
        game.Until(() => opening.IsCompleted && Scenes.Find<PageView>()?.Name.Length > 0, "a page of the platform");
        game.Engine.Pause(true);
        game.Run(600.1);
        game.Engine.Pause(false);
        game.Run(0.1);
        Assert.False(SceneController.Instance.IsMain);
        Assert.Null(Scenes.Find<PageView>());
        Assert.Equal([0], ear.Downloads.Distinct());
        game.OpenShop();
        Assert.Equal(77, CurrenciesController.Instance.GetValue(Gold.Id));
        Assert.DoesNotContain(game.Complaints, line => line.Contains("(singleton)"));
    }

    [Fact]
    public void Whoever_logs_out_on_a_page_of_the_platform_loses_nothing()
    {
        var (game, _) = Shop();
        using var __ = game;
        var send = Web.Sender;
        Web.Sender = async (request, cancel) =>
        {
            if (request.Method == "POST" && request.Url.EndsWith("/profile")) await System.Threading.Tasks.Task.Delay(300, cancel);
            await send(request, cancel);
        };
        CurrenciesController.Instance.Put(Gold.ValueOf(77));
        _ = Vantora.SdkManager.Instance.LogoutAsync();
        game.Until(() => !SceneController.Instance.IsMain, "the way out");
        game.OpenShop();
        Assert.Equal(77, CurrenciesController.Instance.GetValue(Gold.Id));
    }
}
