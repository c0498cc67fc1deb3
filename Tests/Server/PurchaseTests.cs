namespace CopperKettle.Backend.Tests;

using System.Net;

public class PurchaseTests
{
    [Fact]
    public async Task An_offer_costs_what_the_table_says_and_waits_until_it_is_claimed()
    {
        await using var house = new House();
        var game = await house.Member("Golden Ladle", coins: 660);
        Assert.Equal("OK", await game.Buy("crystals"));
        Assert.Equal("OK", await game.Buy("ticket"));
        Assert.Equal(660 - 329 - 66, await game.Coins());
        Assert.Equal("INSUFFICIENT_VCOIN", await game.Buy("crystals"));
        Assert.Equal("UNKNOWN_OFFER", await game.Buy("present"));
        Assert.Equal("UNKNOWN_OFFER", await game.Buy("moon"));

        var payments = await game.Payments();
        Assert.Equal([("crystals", false), ("ticket", false)], payments.Select(payment => (payment.Offer, payment.Claimed)));
        Assert.Equal((HttpStatusCode.OK, "OK"), await game.Claim(payments[0].Id));
        Assert.Equal((HttpStatusCode.OK, "OK"), await game.Claim(payments[0].Id));
        Assert.Equal((HttpStatusCode.NotFound, "payment not found"), await game.Claim("77"));
        Assert.Equal([true, false], (await game.Payments()).Select(payment => payment.Claimed));

        var stranger = await house.Guest();
        Assert.Equal(HttpStatusCode.Forbidden, (await stranger.Claim(payments[1].Id)).Status);
        Assert.Equal("GUEST_ACCOUNT", await stranger.Buy("ticket"));
    }

    [Fact]
    public async Task What_was_claimed_after_a_save_is_owed_again_when_that_save_has_to_stand_in()
    {
        await using var house = new House();
        var game = await house.Member("Golden Ladle", coins: 330);
        await game.Load();
        await game.Buy("ticket");
        await game.Save(1);
        await game.Claim("1");
        await game.Buy("ticket");
        await game.Save(2);
        await game.Claim("2");
        await game.Load();
        Assert.Equal([true, true], (await game.Payments()).Select(payment => payment.Claimed));

        using (var store = new Store(house.Data)) store.Change(rows => rows.Run("UPDATE saved_games SET packed = ZEROBLOB(9) WHERE id = (SELECT MAX(id) FROM saved_games)"));
        Assert.Equal(1, (await game.Load()).GetProperty("userProfile").GetProperty("gold").GetInt32());
        Assert.Equal([true, false], (await game.Payments()).Select(payment => payment.Claimed));
    }

    [Fact]
    public async Task Switches_play_an_empty_purse_a_lost_answer_and_a_failed_claim()
    {
        await using var house = new House();
        var game = await house.Member("Golden Ladle", coins: 330);
        var faults = house.Server.Faults;

        faults.InsufficientVCoin = true;
        Assert.Equal("INSUFFICIENT_VCOIN", await game.Buy("ticket"));
        faults.Clear();

        faults.DropAnswer("POST /api/vantora/purchase", times: 1);
        await Assert.ThrowsAnyAsync<HttpRequestException>(() => game.Buy("ticket"));
        Assert.Equal(330 - 66, await game.Coins());

        faults.Fail("POST /api/vantora/player-purchases", times: 1);
        var payment = Assert.Single(await game.Payments());
        Assert.Equal(HttpStatusCode.InternalServerError, (await game.Claim(payment.Id)).Status);
        Assert.Equal(HttpStatusCode.OK, (await game.Claim(payment.Id)).Status);
    }

    [Fact]
    public async Task Coins_payments_and_saves_agree_after_the_server_is_killed_at_any_moment()
    {
        await using var house = new House();
        house.Clock.Now = DateTimeOffset.UtcNow;
        var game = await house.Member("Golden Ladle", coins: 3300);
        await game.Load();
        await house.Server.DisposeAsync();
        var (bought, saved, cut, random) = (0, 0, 0, new Random(7));
        // A busy computer gets less done between two kills, and more time.
        for (var round = 0; round < 8 || (bought <= 8 && round < 40); round++)
        {
            using var server = await ServerProcess.Run(house);
            var payments = (await game.Payments()).Length;
            var profile = (await game.Load()).GetProperty("userProfile");
            var gold = profile.TryGetProperty("gold", out var kept) ? kept.GetInt32() : 0;
            Assert.Equal(3300, await game.Coins() + 66 * payments);
            // What was answered is there; of what was cut off, at most one more.
            Assert.InRange(payments, bought, bought + cut);
            Assert.InRange(gold, saved, saved + cut);
            (bought, saved, cut) = (payments, gold, 1);

            var killed = Task.Delay(random.Next(2, 40) * (1 + round / 8)).ContinueWith(_ => server.Kill());
            try
            {
                while (true)
                {
                    if (bought < 45)
                    {
                        Assert.Equal("OK", await game.Buy("ticket"));
                        bought++;
                    }
                    Assert.Equal(HttpStatusCode.OK, (await game.Save(saved + 1)).Status);
                    saved++;
                }
            }
            catch (HttpRequestException)
            {
                await killed;
            }
        }
        Assert.True(bought > 8, $"only {bought} purchases were made");
    }
}
