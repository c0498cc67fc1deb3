namespace CopperKettle.Tests.Server;

using NSCopperKettle.Model;
using NSIAP;
using Backend = NSServer.Server;

public class PurchaseTests
{
    const string Offer = "Crystals 60";

    static HeadlessGame Shop(int coins)
    {
        var game = HeadlessGame.Start(Profiles.Make("taught") with { Coins = coins });
        game.OpenShop();
        return game;
    }

    static long Crystals => CurrenciesController.Instance.GetValue(Crystal.Id);

    static void Buy(HeadlessGame game, string offer = Offer)
    {
        Backend.Instance.StartBuyOffer(OfferRepository.Instance.GetByID(offer)!);
        game.Until(() => game.IsShown("VantoraDialog/content"), "the question");
    }

    [Fact]
    public void Coins_become_crystals_once_even_when_answers_get_lost()
    {
        using var game = Shop(100);
        game.Server.Faults.DropAnswer("POST /api/vantora/player-purchases", times: 1);
        Buy(game);
        Assert.Contains("100", game.Text("VantoraDialog/infoText"));
        Assert.Contains("65", game.Text("VantoraDialog/infoText"));
        game.Tap("VantoraDialog/confirmButton");
        game.Until(() => Crystals == 60, "the crystals");
        game.Run(1);
        // The claim was lost, so the payment is listed again: it must not pay again.
        Backend.Instance.GetUnclaimedPurchase();
        game.Until(() => Hollix.Web.Running == 0, "the end of all requests");
        game.Run(1);
        Assert.Equal(60, Crystals);
        Backend.Instance.StartBuyOffer(OfferRepository.Instance.GetByID(Offer)!);
        game.Until(() => game.IsShown("VantoraDialog/content"), "the next question");
        Assert.Contains("35", game.Text("VantoraDialog/infoText"));
    }

    [Fact]
    public void Nothing_is_sold_again_before_it_has_arrived()
    {
        using var game = Shop(200);
        Buy(game);
        var (send, isAsked, list) = (Hollix.Web.Sender, false, new TaskCompletionSource());
        Hollix.Web.Sender = async (request, cancel) =>
        {
            if (request.Method == "GET" && request.Url.Contains("/player-purchases"))
            {
                isAsked = true;
                await list.Task;
            }
            await send(request, cancel);
        };
        game.Tap("VantoraDialog/confirmButton");
        game.Until(() => isAsked, "the question for what was paid");
        Backend.Instance.StartBuyOffer(OfferRepository.Instance.GetByID(Offer)!);
        game.Run(1);
        Assert.False(game.IsShown("VantoraDialog/content"));
        list.SetResult();
        game.Until(() => Crystals == 60, "the crystals");
        Buy(game);
    }

    [Fact]
    public void Too_few_coins_and_a_server_away_cost_nothing()
    {
        using var game = Shop(10);
        Buy(game);
        Assert.Contains("10", game.Text("VantoraDialog/infoText"));
        game.Tap("VantoraDialog/cancelButton");
        game.Server.Faults.Fail("/api/v2/user");
        Buy(game);
        game.Tap("VantoraDialog/confirmButton");
        Assert.False(game.IsShown("VantoraDialog/content"));
        Assert.Equal(0, Crystals);
    }

    [Fact]
    public void Coins_that_were_spent_elsewhere_leave_the_offer_for_sale()
    {
        using var game = Shop(100);
        Buy(game);
        game.Server.Faults.InsufficientVCoin = true;
        game.Server.Faults.Slow("POST /api/vantora/purchase", TimeSpan.FromSeconds(0.5), times: 1);
        game.Tap("VantoraDialog/confirmButton");
        Assert.True(Backend.Instance.IsOnItsWay(OfferRepository.Instance.GetByID(Offer)!));
        game.Until(() => game.IsShown("VantoraDialog/content"), "the answer");
        Assert.Contains("This costs 65 VCoin", game.Text("VantoraDialog/infoText"));
        Assert.False(Backend.Instance.IsOnItsWay(OfferRepository.Instance.GetByID(Offer)!));
        game.Server.Faults.Clear();
        game.Tap("VantoraDialog/cancelButton");
        Buy(game);
        game.Tap("VantoraDialog/confirmButton");
        game.Until(() => Crystals == 60, "the crystals");
        game.AssertNoComplaints();
    }

    [Fact]
    public void The_first_save_that_arrives_claims_all_that_was_granted_together()
    {
        using var game = Shop(200);
        game.Server.Faults.Fail("GET /api/vantora/player-purchases");
        foreach (var offer in (string[])[Offer, "First Crystals 60"])
        {
            var known = game.Complaints.Count;
            Buy(game, offer);
            game.Tap("VantoraDialog/confirmButton");
            game.Until(() => game.Complaints.Count > known, "the list that fails");
        }
        game.Server.Faults.Clear();
        var (send, saves, claims) = (Hollix.Web.Sender, 0, 0);
        Hollix.Web.Sender = (request, cancel) =>
        {
            if (request.Method == "POST" && request.Url.EndsWith("/profile") && ++saves > 1) throw new HttpRequestException("nobody answers");
            if (request.Method == "POST" && request.Url.EndsWith("/player-purchases")) claims++;
            return send(request, cancel);
        };
        Backend.Instance.GetUnclaimedPurchase();
        game.Until(() => claims == 2, "both claims");
        Assert.Equal(60 + 120, Crystals);
    }

    [Fact]
    public void A_purchase_that_is_answered_when_the_shop_has_closed_is_there_when_it_opens_again()
    {
        using var game = Shop(100);
        Buy(game);
        game.Tap("VantoraDialog/confirmButton");
        GameController.Instance.RestartGame();
        game.OpenShop();
        game.Until(() => Crystals == 60, "the crystals");
        game.AssertNoComplaints();
    }

    /// <summary>The game died with the payment on its way. Whoever asks again at once gets what she paid for, and no second question.</summary>
    [Fact]
    public void What_an_earlier_game_paid_for_is_not_sold_again_while_it_arrives()
    {
        using var game = Shop(200);
        game.Server.Faults.Fail("GET /api/vantora/player-purchases");
        Buy(game);
        game.Tap("VantoraDialog/confirmButton");
        game.Until(() => game.Complaints.Count > 0, "the list that fails");
        game.KillAndPlayOn();
        game.Faults.Clear();
        var (send, list) = (Hollix.Web.Sender, new TaskCompletionSource());
        Hollix.Web.Sender = async (request, cancel) =>
        {
            if (request.Method == "GET" && request.Url.Contains("/player-purchases")) await list.Task;
            await send(request, cancel);
        };
        game.OpenShop();
        Assert.Equal(0, Crystals);
        Backend.Instance.StartBuyOffer(OfferRepository.Instance.GetByID(Offer)!);
        list.SetResult();
        game.Until(() => Crystals == 60, "the crystals");
        game.Until(() => Hollix.Web.Running == 0, "all answers");
        game.Run(1);
        Assert.False(game.IsShown("VantoraDialog/content"));
        Buy(game);
    }

    /// <summary>What was paid for in another window meanwhile stands in the new list only.</summary>
    [Fact]
    public void After_each_login_the_list_of_payments_comes_before_the_first_question()
    {
        using var game = Shop(200);
        Buy(game);
        game.Tap("VantoraDialog/cancelButton");
        game.Faults.Fail("GET /api/vantora/player-purchases");
        GameController.Instance.RestartGame();
        game.OpenShop();
        Buy(game);
        Assert.Contains("could not be finished", game.Text("VantoraDialog/infoText"));
        game.Press(Key.Escape);
        Assert.False(game.IsShown("VantoraDialog/content"));
    }
}
