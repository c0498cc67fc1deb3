namespace NSShardsExchange;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCustomer;
using NSQuest;
using NSShardsExchange.Model;
using NSShardsExchange.Save;
using NSTutorial;

public sealed class ShardsExchangeController : MonoController<ShardsExchangeController>
{
    public ShardDustOffersHolder ShardDustOffersHolder => Profile.Instance.ProfileData!.ShardDustOffersHolder;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    [ObserverMethod]
    void OnInitializeControllers()
    {
        ConvertGirlsShardsToCurrency();
        ShardDustOffersHolder.Reinstance();
    }

    static float? RateOf(string heroId) => ShardsExchangeRepository.Instance.GetByID(CustomersRepository.Instance.GetByID(heroId)?.Rarity)?.Value;

    public int GetShardDustsForHero(string heroId, int shardAmounts) =>
        (int)MathF.Round((RateOf(heroId) ?? 0) * shardAmounts, MidpointRounding.ToEven);

    /// <summary>A changed table may have left heroines with more shards than they can use.</summary>
    public void ConvertGirlsShardsToCurrency()
    {
        if (!TutorialController.Instance.TutorialHolder.IsFinished) return;
        var total = 0;
        foreach (var hero in QuestController.Instance.Quests.QuestHeroes.All)
        {
            var surplus = hero.Shards - QuestSystemRepository.Instance.QuestSystem.GetShardsMaxCost(hero.GetID());
            if (surplus <= 0) continue;
            if (RateOf(hero.GetID()) is null)
            {
                Log.Warning($"[ShardsExchange] {hero.GetID()} keeps {surplus} shards: there is no dust for her rarity.");
                continue;
            }
            hero.AddShards(-surplus);
            total += GetShardDustsForHero(hero.GetID(), surplus);
        }
        if (total == 0) return;
        CurrenciesController.Instance.Put(ShardDust.ValueOf(total));
        CurrenciesController.Instance.FleshCurrency(ShardDust.Id);
    }

    // ---- the shop

    public void BuyOffer(ShardDustOffer offer)
    {
        if (!CurrenciesController.Instance.Take(offer.ShardDustPrice)) return;
        CurrenciesController.Instance.FleshCurrency(ShardDust.Id);
        ShardDustOffersHolder.BuyOffer(offer);
        offer.ClaimRewards();
        NotifyAll("OnShardOfferBought", offer);
    }

    /// <summary>Everything can be bought again, before Monday.</summary>
    public void RefreshShop(Crystal refreshPrice)
    {
        if (!ShardDustOffersHolder.IsRefreshable || !CurrenciesController.Instance.Take(refreshPrice, this)) return;
        SoundController.Instance.PlaySound("GoodsRacked");
        ShardDustOffersHolder.ClearOffers();
        NotifyOffersRefreshed();
    }

    public void ShardDustOffersSeen()
    {
        ShardDustOffersHolder.Seen = true;
        NotifyAll("OnShardDustOffersSeen");
    }

    public void NotifyOffersRefreshed() => NotifyAll("OnShardDustOffersRefreshed");
}
