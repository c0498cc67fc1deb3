namespace CopperKettle.Tests.Events;

using NSCardFlipEvent;
using NSCardFlipEvent.Save;
using NSCardFlipEvent.View;
using NSCopperKettle.Model;
using NSReward.Model;
using NSWheelRollEvent;
using NSWheelRollEvent.Save;

/// <summary>Somebody who goes to the fair of a day, led by the goose.</summary>
public abstract class FairGame : IDisposable
{
    /// <summary>When each of them has just begun.</summary>
    protected static readonly DateTime Monday = HeadlessGame.Today.AddDays(-2), Wednesday = HeadlessGame.Today, Friday = HeadlessGame.Today.AddDays(2);

    protected readonly HeadlessGame Game;

    protected FairGame(DateTime date)
    {
        Game = HeadlessGame.Start("taught", seed: 5, date: date).OpenShop();
        Game.Run(3);
    }

    public void Dispose()
    {
        var complaints = Game.Complaints.ToArray();
        Game.Dispose();
        Assert.True(complaints.Length == 0, string.Join("\n", complaints));
    }

    protected static CardFlipEventInstance? Lanterns => CardFlipEventController.Instance.CardFlipEventHolder.CardFlipEventInstance;
    protected static CardFlipFreeEventInstance? Pies => CardFlipEventController.Instance.CardFlipEventHolder.CardFlipFreeEventInstance;
    protected static WheelRollEventInstance? Wheel => WheelRollEventController.Instance.WheelRollEventHolder.WheelRollEventInstance;

    protected static long Held(string currency) => CurrenciesController.Instance.GetValue(currency);
    protected static void Give(string currency, int amount) => CurrenciesController.Instance.Put(new Currency(amount, currency));

    protected void FollowGoose()
    {
        Game.Tap("Goose/buyButton");
        Game.Run(3);
    }

    protected void Pick(int ball = 0)
    {
        Game.Tap(Scenes.All<BallView>().Where(view => view.Object.Active && view.Interactable).ElementAt(ball).Object);
        Game.Run(3);
    }

    /// <summary>What the wallet and the shelves hold of some rewards.</summary>
    protected static Dictionary<string, long> Wallet(IEnumerable<Reward> rewards) =>
        rewards.OfType<CurrencyReward>().Select(reward => reward.CurrencyId).Distinct().Where(id => id != Energy.Id).ToDictionary(id => id, Held);

    protected static Dictionary<string, long> After(Dictionary<string, long> before, IEnumerable<Reward> rewards) => before.ToDictionary(
        held => held.Key, held => held.Value + rewards.OfType<CurrencyReward>().Where(reward => reward.CurrencyId == held.Key).Sum(reward => (long)reward.GetRewardAmount()));
}
