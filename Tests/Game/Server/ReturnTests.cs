namespace CopperKettle.Tests.Server;

using NSCopperKettle.Model;
using Vantora.Pages;

/// <summary>The way back into a member's shop, which nothing but her name and password opens.</summary>
public sealed class ReturnTests : IDisposable
{
    const string Password = "sesame seeds";

    readonly string folder = Directory.CreateTempSubdirectory("copper-kettle-").FullName;
    readonly HeadlessGame game;

    public ReturnTests()
    {
        game = HeadlessGame.Start(player: null, folder: folder).OpenShop();
        NSServer.Server.Instance.BindVantoraAccount();
        game.Until(() => Scenes.Find<PageView>()?.Name == "guest", "the page for guests");
        Page.Type("name", "Ada");
        Page.Type("password", Password);
        Page.Press("bind");
        game.Until(() => NSVantora.VantoraController.GetOrCreate().User is { Guest: false }, "the member");
        CurrenciesController.Instance.Put(Gold.ValueOf(77777));
        NSServer.Server.Instance.SavePlayerProfile();
        game.Until(() => GameHost.IsSaved, "the end of saving");
    }

    public void Dispose() => game.Dispose();

    PageView Page => game.Find<PageView>();

    void Meet() => game.Until(() => Scenes.Find<PageView>()?.Name == "log-in", "the log-in page");

    void Lose(string file, string how)
    {
        game.KillAndPlayOn(meanwhile: () =>
        {
            if (how == "deleted") File.Delete(Path.Combine(folder, file));
            else File.WriteAllText(Path.Combine(folder, file), "{ noise");
        });
        Meet();
    }

    [Theory]
    [InlineData("preferences.json", "deleted")]
    [InlineData("preferences.json", "damaged")]
    [InlineData("server.json", "damaged")]
    [InlineData("sdk-session.key", "deleted")]
    public void Whoever_lost_a_file_is_led_to_her_shop(string file, string how)
    {
        Lose(file, how);
        Assert.Contains("Ada's shop is here", game.Text());
        Assert.Equal("Ada", Page.Fields["name"]);
        Page.Type("password", Password);
        Page.Press("login");
        game.Until(() => game.IsShown("LoadingProgress/startGameButton"), "the shop");
        Assert.Contains("Ada's shop", game.Text());
        Assert.Equal(how == "damaged", game.Text().Contains("Your shop is as it was"));
        if (how == "damaged") game.Press(Key.Enter);
        game.OpenShop();
        Assert.Equal(77777, CurrenciesController.Instance.GetValue(Gold.Id));
    }

    [Fact]
    public void Another_shop_is_never_said_to_be_the_old_one()
    {
        Lose("preferences.json", "damaged");
        Page.Press("guest");
        game.Until(() => game.IsShown("LanguagesPanel/content"), "the choice of a language");
        game.Tap("LanguagesPanel/en");
        game.Until(() => game.IsShown("DamageInfo/content"), "what was damaged");
        Assert.Contains("a different shop from last time", game.Text("DamageInfo"));
    }
}
