namespace CopperKettle.Tests.Newcomers;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCustomer;
using NSTutorial;
using NSTutorial.Save;
using NSTutorial.View;

/// <summary>Somebody who knows nothing follows the hand, and has a shop of her own at the end.</summary>
public sealed class FirstHourTests : IObserver
{
    const double Hour = 3600;
    double start, firstSale;

    static TutorialHolder Tutorial => TutorialController.Instance.TutorialHolder;
    static string MainStep => Tutorial.Tutorials.FirstOrDefault(NSTutorial.Model.TutorialStep.IsMain) ?? "";

    [ObserverMethod]
    void OnSellItem(NSCustomer.Save.CustomerInstance customer)
    {
        if (firstSale == 0) firstSale = FrameTime.UnscaledNow - start;
    }

    void PlayThrough(HeadlessGame game, Action<string>? atEachStep = null)
    {
        var player = new Newcomer(game);
        start = FrameTime.UnscaledNow;
        CustomerController.Instance.Attach(this);
        var step = "";
        while (!Tutorial.IsFinished)
        {
            if (MainStep != step) atEachStep?.Invoke(step = MainStep);
            player.Play();
            Assert.True(FrameTime.UnscaledNow - start < Hour, $"Stuck at {Newcomer.At}\n{game.Text()}\n{string.Join('\n', game.Complaints)}");
            foreach (var missing in (string[])["TutorialNeedsGold", "TutorialNeedsRoom", "TutorialNeedsStorage"])
                Assert.DoesNotContain(LocalizationRepository.GetText(missing), game.Text("TutorialTask"));
        }
        game.Run(1);
        Assert.InRange(player.LongestTalk, 1, 20);
        Assert.All(Scenes.All<TutorialLockButton>(includeInactive: true), locked => Assert.True(locked.Button.Interactable, locked.GetType().Name));
        Assert.Empty(Tutorial.HiddenGameObjects);
        Assert.Empty(game.Complaints);
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1024, 768)]
    public void A_newcomer_gets_through_and_sells_within_four_minutes(int width, int height)
    {
        using var game = HeadlessGame.Start("new", width: width, height: height).OpenShop();
        PlayThrough(game);
        Assert.InRange(firstSale, 1, 240);
        Assert.True(CurrenciesController.Instance.CanTake(Gold.ValueOf(1)));
    }

    [Fact]
    public void Whoever_closes_the_game_at_every_step_gets_through_as_well()
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        PlayThrough(game, _ =>
        {
            game.Run(1);
            game.CloseAndPlayOn();
            game.OpenShop();
        });
    }
}
