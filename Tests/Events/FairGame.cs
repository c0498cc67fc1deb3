namespace CopperKettle.Tests.Events;

using NSCardFlipEvent;
using NSCardFlipEvent.Save;
using NSCardFlipEvent.View;
using NSCopperKettle.Model;
using NSDiary;
using NSInventory;
using NSQuest;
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

    /// <summary>How much the player has of each prize. Energy has a limit and comes back by itself.</summary>
    protected static Dictionary<string, long> Owned(IEnumerable<Reward> prizes) =>
        prizes.Where(prize => prize.GetSpriteId() != Energy.Id).DistinctBy(prize => prize.GetSpriteId()).ToDictionary(prize => prize.GetSpriteId(), Owned);

    static long Owned(Reward prize) => prize switch
    {
        ConsumableReward => InventoryController.Instance.Consumables.GetAllStacks().Find(stack => stack.Item == prize.GetSpriteId())?.Amount ?? 0,
        GiftReward => DiaryController.Instance.Gifts.GetAllStacks().Find(stack => stack.Item.GetID() == prize.GetSpriteId())?.Amount ?? 0,
        ShardReward => QuestController.Instance.Quests.QuestHeroes.GetQuestHero(prize.GetSpriteId())?.Shards ?? 0,
        _ => Held(prize.GetSpriteId()),
    };

    protected static Dictionary<string, long> With(Dictionary<string, long> before, IEnumerable<Reward> prizes) =>
        before.ToDictionary(owned => owned.Key, owned => owned.Value + prizes.Where(prize => prize.GetSpriteId() == owned.Key).Sum(prize => (long)prize.GetRewardAmount()));
}
