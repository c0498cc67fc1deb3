namespace CopperKettle.Tests.Server;

using NSCopperKettle.Model;
using NSVantora;
using Vantora.Pages;
using Backend = NSServer.Server;

public class AccountTests
{
    [Fact]
    public void A_guest_links_an_account_in_the_shop_and_plays_on_as_the_same_player()
    {
        using var game = HeadlessGame.Start(Profiles.Make("taught") with { Name = "" }).OpenShop();
        var player = Backend.Player!.GetID();
        CurrenciesController.Instance.Put(Gold.ValueOf(77));
        game.Tap("TopMenu/menu");
        game.Run(0.5);
        game.Press(Key.Enter);
        game.Until(() => Web.Running == 0, "an answer");
        game.Run(0.5);
        Assert.Null(Scenes.Find<PageView>());
        game.Tap("MainMenu/linkAccountButton");
        game.Until(() => Scenes.Find<PageView>()?.Name == "guest", "the page");
        var page = game.Find<PageView>();
        page.Type("name", "Golden Ladle");
        page.Type("password", "sesame seeds");
        page.Press("bind");
        game.Until(() => !game.IsShown("MainMenu/linkAccountButton"), "the member");
        game.Run(0.2);
        game.Until(() => Web.Running == 0, "the end of all requests");

        Assert.True(SceneController.Instance.IsMain);
        Assert.True(VantoraController.GetOrCreate().User is { Guest: false });
        Assert.Equal(player, Backend.Player!.GetID());
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Equal((player, 77), (Backend.Player!.GetID(), CurrenciesController.Instance.GetValue(Gold.Id)));
        game.AssertNoComplaints();
    }

    [Fact]
    public void Whoever_goes_on_pressing_after_log_out_leaves_the_next_guest_an_account_to_link()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        game.Tap("TopMenu/menu");
        game.Run(0.5);
        var place = HeadlessGame.PlaceOf(game.Object("MainMenu/logoutButton"));
        game.Tap("MainMenu/logoutButton");
        game.Until(() => game.IsShown("MainMenu/linkAccountButton"), "the end of the log-in");
        game.TapAt(place);
        game.Faults.Clear();

        game.Until(() => Scenes.Find<PageView>()?.Name == "log-in", "the log-in page");
        game.Find<PageView>().Press("guest");
        game.Until(() => game.IsShown("LanguagesPanel/content"), "a new player");
        Backend.Instance.BindVantoraAccount();
        game.Until(() => Scenes.Find<PageView>()?.Name == "guest", "the page");
        game.AssertNoComplaints();
    }

    [Fact]
    public void An_account_whose_page_was_closed_too_early_is_known_when_it_is_asked_for_again()
    {
        using var game = HeadlessGame.Start(Profiles.Make("taught") with { Name = "" }).OpenShop();
        game.Tap("TopMenu/menu");
        game.Run(0.5);
        game.Tap("MainMenu/linkAccountButton");
        game.Until(() => Scenes.Find<PageView>()?.Name == "guest", "the page");
        var page = game.Find<PageView>();
        page.Type("name", "Golden Ladle");
        page.Type("password", "sesame seeds");
        game.Faults.DropAnswer("POST /page/act");
        page.Press("bind");
        game.Until(() => page.Name == "out-of-reach", "a word about it");
        page.Press("close");
        game.Until(() => Scenes.Find<PageView>() == null, "the shop");
        game.Tap("MainMenu/linkAccountButton");
        game.Until(() => !game.IsShown("MainMenu/linkAccountButton"), "the member");
        Assert.Contains("Your account is linked", game.Text("MainMenu"));
    }

    /// <summary>In the menu, or on a page of the platform, which saves nothing itself.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_leaves_the_shop_before_everything_is_saved(bool byMenu)
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        game.Faults.Fail("POST /api/vantora/profile");
        if (byMenu) Backend.Instance.LogoutVantora();
        else _ = Vantora.SdkManager.Instance.LogoutAsync();
        game.Until(() => game.IsShown("NoConnectionInfo/content"), "a word about it");
        Assert.True(SceneController.Instance.IsMain);
        game.Faults.Clear();
        game.Tap("NoConnectionInfo/tryAgain");
        game.Until(() => Scenes.Find<PageView>()?.Name == "log-in", "the log-in page");
    }
}
