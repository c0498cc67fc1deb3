namespace NSGameTask.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCustomer;
using NSCustomer.Model;
using NSGacha;
using NSGacha.Save;
using NSIAP;
using NSIAP.Model;
using NSReward.Model;

[Usage("times|offer,offer", "Buy one of these offers.")]
[Argument<Offer>(1)]
public sealed class ByIapOffer : GameTaskInstance
{
    public ByIapOffer(string args) : base(args) => Hear<IAPController>();
    [ObserverMethod] void OnBuyOffer(Offer offer) => CountIf(ArgsArray[1].Split(',').Contains(offer.GetID()));
}

[Usage("times|offer,offer", "Buy a subscription; patrons have done it already.")]
[Argument<Offer>(1)]
public sealed class BySubscriptionOffer : GameTaskInstance
{
    public BySubscriptionOffer(string args) : base(args)
    {
        if (IAPController.Instance.SubscriptionOfferHolder.IsSubscribed) StepsNeeded = 0;
        else Hear<IAPController>();
    }

    [ObserverMethod] void OnBuyOffer(Offer offer) => CountIf(offer.GetID() == ArgsArray[1]);
}

[Usage("times", "Make wishes.")]
public sealed class PullGacha : GameTaskInstance
{
    public PullGacha(string args) : base(args) => Hear<GachaController>();
    [ObserverMethod] void OnBuyGachaRoll(List<Reward> rewards, BannerInstance banner, Currency price, int amount) => Count(amount);
    [ObserverMethod] void OnFreeGachaRoll(List<Reward> rewards, BannerInstance banner) => Count(1);
    public override void GoToPanel() => ShopCounter.ShowThen(GachaController.Instance.OpenGachaPanel);
}

/// <summary>Shards out of wishes and their chest.</summary>
public abstract class ShardsTask : GameTaskInstance
{
    protected ShardsTask(string args) : base(args) => Hear<GachaController>();

    protected abstract bool IsWanted(string heroine);

    [ObserverMethod] protected void OnBuyGachaRoll(List<Reward> rewards, BannerInstance banner, Currency price, int amount) => CountShards(rewards);
    [ObserverMethod] protected void OnFreeGachaRoll(List<Reward> rewards, BannerInstance banner) => CountShards(rewards);
    [ObserverMethod] protected void OnOpenBannerChest(Reward reward, BannerInstance banner) => CountShards([reward]);

    void CountShards(List<Reward> rewards)
    {
        foreach (var shards in rewards.OfType<ShardReward>().Where(shards => IsWanted(shards.CustomerId))) Count(shards.GetRewardAmount());
    }
}

[Usage("shards|rarity", "Win shards of such heroines from wishes.")]
public sealed class GetHeroRarityShards(string args) : ShardsTask(args)
{
    protected override bool IsWanted(string heroine) => CustomersRepository.Instance.GetByID(heroine)?.rarity == ArgsArray[1];
}

[Usage("shards|heroine", "Win shards of a heroine from wishes.")]
[Argument<Customer>(1)]
public sealed class GetHeroShards(string args) : ShardsTask(args)
{
    protected override bool IsWanted(string heroine) => heroine == ArgsArray[1];
}
