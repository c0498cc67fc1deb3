namespace NSGacha.View;

using System.Numerics;
using System.Threading.Tasks;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSGacha.Save;
using NSQuest;
using NSReward.Model;

/// <summary>What a wish has brought, card by card. From here the same can be wished again, and then the cards begin at once.</summary>
public sealed class GachaRewardWindow : UIView
{
    const float RevealStagger = 0.45f, ItemPopDuration = 0.3f, SingleRewardScale = 1.5f;

    /// <summary>For the best card of a wish, by rank.</summary>
    static readonly string[] fanfares = ["WishSilver", "WishGold", "WishExotic"];

    [Authored] SceneObject content;
    [Authored] Sprite ground;
    [Authored] RectTransform grid;
    [Authored] GachaGirlCard girlCard;
    [Authored] WishThing wishThing;
    [Authored] WishButton again;
    readonly List<GachaGirlCard> girlCards = [];
    readonly List<WishThing> things = [];
    BannerInstance? bannerInstance;
    int amount;
    DelayedCall? lastCard;

    /// <summary>No card is still on its way.</summary>
    public bool AreAllSeen { get; private set; }

    protected override void WhenCreated()
    {
        GachaController.Instance.Attach(this);
        GameController.Instance.Attach(this);
    }

    /// <summary>The game was closed before the player saw them.</summary>
    [ObserverMethod]
    void OnGameStarted()
    {
        if (GachaController.Instance.GachaHolder.UnseenRewards is { Count: > 0 } unseen)
        {
            again.Object.SetActive(false);
            // After the introductions, as usual.
            TaskController.Instance.WaitForNextFrame().Then(() => Open(unseen));
        }
    }

    [ObserverMethod]
    void OnBuyGachaRoll(List<Reward> rewards, BannerInstance bannerInstance, Currency price, int amount)
    {
        (this.bannerInstance, this.amount) = (bannerInstance, amount);
        again.Object.SetActive(true);
        again.Setup(bannerInstance, amount, isMain: false);
        Open(rewards);
    }

    [ObserverMethod]
    void OnFreeGachaRoll(List<Reward> rewards, BannerInstance bannerInstance)
    {
        again.Object.SetActive(false);
        Open(rewards);
    }

    [ObserverMethod] void OnOpenBannerChest(Reward reward, BannerInstance bannerInstance) => OnFreeGachaRoll([reward], bannerInstance);

    [ObserverMethod]
    void OnBannerFinished(BannerInstance banner)
    {
        if (banner == bannerInstance) again.Object.SetActive(false);
    }

    void Open(List<Reward> rewards)
    {
        Fill(rewards);
        PaintGround();
        PopupController.Instance.ShowPopupWindow(this, ShowCards);
    }

    /// <summary>It fills the screen: during the ceremony there is time for it.</summary>
    void PaintGround()
    {
        var size = ground.Size * Math.Max(Rect.Size.X / ground.Size.X, Rect.Size.Y / ground.Size.Y);
        Task.Run(() => ground.Prepare(size));
    }

    // ---- cards

    void Fill(List<Reward> rewards)
    {
        foreach (var card in girlCards) card.Hide();
        foreach (var thing in things) thing.Hide();
        grid.LocalScale = new Vector3(rewards.Count == 1 ? SingleRewardScale : 1);
        var shards = ShardsBefore(rewards);
        foreach (var reward in rewards)
        {
            // In the order of the wishes, whatever card was used for what before.
            if (reward is ShardReward won)
            {
                var card = GetOrCreateItem(girlCard, girlCards);
                card.Object.MoveToLast();
                if (won.IsDust)
                {
                    card.Setup(won, 0, 0);
                    continue;
                }
                var before = shards[won.CustomerId];
                shards[won.CustomerId] = Math.Min(before + won.GetRewardAmount(), ShardsOf(won.CustomerId));
                card.Setup(won, before, shards[won.CustomerId]);
            }
            else
            {
                var thing = GetOrCreateItem(wishThing, things);
                thing.Object.MoveToLast();
                thing.Setup(reward);
            }
        }
    }

    static int ShardsOf(string heroine) => QuestController.Instance.Quests.QuestHeroes.GetQuestHero(heroine)?.Shards ?? 0;

    /// <summary>They are granted already, so what each heroine had is counted back.</summary>
    static Dictionary<string, int> ShardsBefore(List<Reward> rewards) => rewards.OfType<ShardReward>().Where(won => !won.IsDust).GroupBy(won => won.CustomerId)
        .ToDictionary(heroine => heroine.Key, heroine => Math.Max(0, ShardsOf(heroine.Key) - heroine.Sum(won => won.GetRewardAmount())));

    void ShowCards()
    {
        content.SetActive(true);
        Layout.Run();
        var delay = 0f;
        var best = girlCards.Where(card => card.Object.ActiveSelf).OrderByDescending(card => card.Rank).FirstOrDefault();
        foreach (var card in grid.Object.Children.Where(card => card.ActiveSelf))
        {
            if (card.Get<GachaGirlCard>() is { } heroine) heroine.PlayReveal(delay, heroine == best ? fanfares[heroine.Rank] : "CardFlip");
            else card.Get<WishThing>()!.PlayPop(delay, ItemPopDuration);
            delay += RevealStagger;
        }
        AreAllSeen = false;
        lastCard?.Cancel();
        lastCard = After(delay - RevealStagger + GachaGirlCard.RevealSeconds, () => AreAllSeen = true);
        // Other popups may come while it stays.
        PopupController.Instance.ClosePopupWindow(this);
    }

    /// <summary>A tap beside the buttons: all cards at once.</summary>
    void OnTapGround()
    {
        foreach (var card in girlCards) card.FinishReveal();
        foreach (var thing in things) thing.FinishPop();
        AreAllSeen = true;
    }

    // ---- buttons

    /// <summary>"Done" stands where a wish is made: one press too many leaves no card unseen.</summary>
    void OnTapClose()
    {
        if (!AreAllSeen)
        {
            OnTapGround();
            return;
        }
        content.SetActive(false);
        GachaController.Instance.GachaHolder.UnseenRewards = [];
    }

    void OnTapAgain() => WishButton.Ask(bannerInstance!, amount, () =>
    {
        GachaController.Instance.SkipPullAnimation = true;
        try { GachaController.Instance.BuyGachaRoll(bannerInstance!, bannerInstance!.PriceOf(amount), amount); }
        finally { GachaController.Instance.SkipPullAnimation = false; }
    });
}
