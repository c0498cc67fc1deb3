namespace CopperKettle.Tests.Events;

using NSCardFlipEvent;
using NSCardFlipEvent.Model;
using NSReward.Model;

public sealed class LanternTests() : FairGame(Monday)
{
    static List<Reward> Prizes => [.. Enumerable.Range(0, 8).Select(Lanterns!.GetReward)];

    [Fact]
    public void All_prizes_of_a_round_come_after_its_last_lantern_and_only_once()
    {
        Give(CardFlipEvent.CurrencyId, 45);
        FollowGoose();
        Game.Tap("CardFlipEventPanel/startButton");
        var prizes = Prizes;
        var before = Owned(prizes);
        Pick(1);
        Pick(2);

        // Left in the middle, it waits as it was.
        Game.CloseAndPlayOn(TimeSpan.FromHours(3));
        Game.OpenShop();
        Game.Run(3);
        FollowGoose();
        Assert.Contains("Step 3 of 8", Game.Text("CardFlipEventPanel/continueButton"));
        Game.Tap("CardFlipEventPanel/continueButton");
        Assert.Equal(prizes.ConvertAll(prize => prize.GetSpriteId()), Prizes.ConvertAll(prize => prize.GetSpriteId()));
        Pick(3);

        // The later ones wait until they are paid.
        Assert.All(Scenes.All<NSCardFlipEvent.View.BallView>(), ball => Assert.False(ball.Interactable));
        Game.Press(Key.Escape);
        Assert.Equal(45, Held(CardFlipEvent.CurrencyId));

        // Enough only to start over: Enter doesn't give up the prizes.
        Give(CardFlipEvent.CurrencyId, -20);
        Game.Tap("CardFlipEventPanel/continueButton");
        Game.Press(Key.Enter);
        Assert.Equal((25, 3), (Held(CardFlipEvent.CurrencyId), Lanterns!.CurrentStep));
        Game.Press(Key.Escape);
        Give(CardFlipEvent.CurrencyId, 20);
        Game.Tap("CardFlipEventPanel/continueButton");
        Game.Tap("ballWindow/back");
        Game.Tap("CardFlipEventPanel/continueButton");
        Game.Tap("ballWindow/lightThem");
        Assert.Equal(5, Held(CardFlipEvent.CurrencyId));
        // What is paid isn't asked for again.
        Game.Press(Key.Escape);
        Assert.False(Game.IsShown("CardFlipEventPanel/stepsPlate"));
        Game.Tap("CardFlipEventPanel/continueButton");
        for (var i = 0; i < 5; i++) Pick();
        Assert.Equal(before, Owned(prizes));

        Game.Tap("claimWindow/claim");
        Assert.Equal(With(before, prizes), Owned(prizes));
        CardFlipEventController.Instance.ClaimRewards();
        Assert.Equal(With(before, prizes), Owned(prizes));

        // Another round costs more than is left: the store opens.
        Assert.DoesNotContain("free", Game.Text("CardFlipEventPanel/stepsPlate"));
        Game.Tap("CardFlipEventPanel/startButton");
        Assert.True(Game.IsShown("CardFlipEventPanel/store/Window"));
        Assert.Equal(5, Held(CardFlipEvent.CurrencyId));
        Game.Run(4);
    }

    [Fact]
    public void Flames_are_sold_only_so_often()
    {
        FollowGoose();
        Game.Tap("CardFlipEventPanel/toStore");
        var offer = CardFlipEventRepository.Instance.GetFirst()!.Offers[1];
        NSIAP.IAPController.Instance.BuyOffer(offer);
        Game.Run(0.5);
        Assert.Equal((1, false), (Lanterns!.GetPurchaseCount(offer.GetID()), Lanterns.IsOffersLimitReach(offer.GetID())));
        NSIAP.IAPController.Instance.BuyOffer(offer);
        Game.Run(0.5);
        Assert.True(Lanterns.IsOffersLimitReach(offer.GetID()));
        Assert.DoesNotContain("Lamplighter", Game.Text("CardFlipEventPanel/store"));
        Assert.Equal(120, Held(CardFlipEvent.CurrencyId));

        foreach (var other in Lanterns.CardFlipEvent.Offers)
            while (!Lanterns.IsOffersLimitReach(other.GetID())) NSIAP.IAPController.Instance.BuyOffer(other);
        Game.Run(0.5);
        Assert.Contains("You have bought it all", Game.Text("CardFlipEventPanel/store"));
        Game.Run(4);
    }

    [Fact]
    public void A_round_that_is_not_finished_ends_with_the_night()
    {
        Give(CardFlipFreeEvent.CurrencyId, 7);
        FollowGoose();
        Game.Tap("CardFlipEventPanel/startButton");
        Pick();
        Game.Skip(TimeSpan.FromHours(39));
        Assert.Contains("prizes that weren't collected are gone. Your flames stay yours", Game.Text());
        Assert.Null(Lanterns);
        Assert.NotNull(Pies);
        // Nobody comes to the next fair with spoons from an earlier one.
        Assert.Equal(0, Held(CardFlipFreeEvent.CurrencyId));
        Game.Tap("InfoTextWindow/ok");
        Assert.False(Game.IsShown("CardFlipEventPanel/content"));
        Assert.True(Game.IsShown("BottomMenu"));
        Game.Run(1);
    }
}
