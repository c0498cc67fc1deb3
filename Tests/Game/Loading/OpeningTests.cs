namespace CopperKettle.Tests.Loading;

using CopperKettle.Backend;
using Hollix.Desktop;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSLocalization.Model;
using NSLocalization.View;
using NSServer;

public class OpeningTests
{
    sealed class Ear : IObserver
    {
        public int Ends;
        [ObserverMethod] void OnIntroVideoFinish() => Ends++;
    }

    [Fact]
    public void The_first_popup_waits_for_a_shop_that_can_be_seen()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer());
        var ear = new Ear();
        ServerController.Instance.Attach(ear);
        game.Until(() => game.IsShown("LanguagesPanel/content"), "the choice of language");
        game.Tap("LanguagesPanel/en");
        game.Until(() => game.IsShown("LoadingProgress/startGameButton"), "the start button");
        game.Run(2);
        Assert.Equal(1, ear.Ends);

        game.Tap("LoadingProgress/startGameButton");
        game.Until(() => SceneController.Instance.IsMain, "the shop");
        game.Run(0.05);
        UIController.Instance.OpenBuyQuestionWindow("A kettle?", Gold.ValueOf(0), () => { });
        game.Run(0.1);
        Assert.True(game.IsShown("SplashImageView"));
        Assert.False(game.IsShown("BuyQuestionWindow/content"));
        game.Until(() => game.IsShown("BuyQuestionWindow/content"), "the popup");
        Assert.False(game.IsShown("SplashImageView"));
        game.AssertNoComplaints();
    }

    [Fact]
    public void With_a_graphics_card_the_shop_draws_nothing_in_a_new_way()
    {
        using var card = new BlindCard(1920, 1080);
        using var game = HeadlessGame.Start("rich");
        void Watch(int frames)
        {
            for (; frames > 0; frames--)
            {
                game.Engine.Step(1 / 60.0);
                card.Show(game.Engine);
            }
        }
        game.Until(() => game.IsShown("LoadingProgress"), "the title");
        card.Show(game.Engine);
        game.Until(() => game.IsShown("LoadingProgress/startGameButton"), "the start button");
        Watch(100);
        var known = BlindCard.Programs;
        game.Tap("LoadingProgress/startGameButton");
        game.Until(() => SceneController.Instance.IsMain, "the shop");
        Watch(100);
        Assert.False(game.IsShown("SplashImageView"));
        Assert.Equal(known, BlindCard.Programs);
        game.AssertNoComplaints();
    }

    [Fact]
    public void The_bar_counts_server_and_download_and_never_goes_back()
    {
        const long megabyte = 1 << 20;
        using var game = HeadlessGame.Start(new PreparedPlayer());
        game.Until(() => game.IsShown("LanguagesPanel/content"), "the choice of language");
        var (server, bar) = (ServerController.Instance, game.Object("LoadingProgress/filler").Require<Slider>());
        server.DownloadAddressablese(10 * megabyte);
        server.LoadGameConfig();
        var shown = 0f;
        foreach (var loaded in (long[])[5, 4])
        {
            server.DownloadAddressableseProgress(loaded * megabyte, 10 * megabyte);
            if (loaded == 5) Assert.Equal("5.0 / 10.0 MB", game.Object("LoadingProgress/downloadSizeText").Require<Label>().Text);
            game.Run(20);
            // A quick machine has made everything ready by itself meanwhile.
            Assert.InRange(bar.Value, Math.Max(shown, 0.95f * 0.15f + 0.85f * 0.475f - 0.001f), 0.951f);
            shown = bar.Value;
        }
    }

    [Fact]
    public void A_caption_is_written_as_its_table_says()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer()).OpenShop();
        var view = Templates.Create("LocalizedLabelView", game.Object("MainMenu")).Require<LocalizedLabelView>();
        var label = view.Require<Label>();
        var row = new LocalizedLabel { localizationId = "Continue", fontSize = 33, italic = true, anchoredPosition = new(10, 20), sizeDelta = new(300, 60) };
        foreach (var (written, color) in ((string, Color)[])[("Green", Theme.Current.Colours["Green"]), ("ff0000", new(1, 0, 0)), ("#00F", new(0, 0, 1)), ("orange", Color.Parse("orange"))])
        {
            row.fontColor = written;
            view.Setup(row);
            Assert.Equal(color, label.Color);
        }
        Assert.Equal(("Continue", 33f, true), (label.Text, label.FontSize, label.Italic));
        Assert.Equal(new System.Numerics.Vector2(300, 60), view.Rect.SizeDelta);
        game.AssertNoComplaints();
        row.fontColor = "no colour";
        view.Setup(row);
        Assert.Contains("LocalizedLabel 'Continue': unknown font color 'no colour'.", Assert.Single(game.Complaints));
    }
}
