namespace NSGacha;

using NSAddressables;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCustomer;
using NSGacha.Save;
using NSIAP;
using NSQuest;
using NSReward.Model;

/// <summary>
/// Makes wishes come true. Price and rewards change hands within one step, so a game that is closed in between has either both or
/// neither. Whoever shows something waits in the queue of popups: the ceremony, new heroines, then the rewards.
/// </summary>
public sealed class GachaController : MonoController<GachaController>
{
    const string RevealPrefabIdSuffix = "_FlirtScene", ExoticRarity = "Exotic Rank";
    const float ActiveBannerPreloadStartDelaySeconds = 1, ActiveBannerPreloadDelaySeconds = 0.2f;

    bool activeBannerRevealsPreloaded;

    public GachaHolder GachaHolder => Profile.Instance.ProfileData!.GachaHolder;
    /// <summary>A wish that is repeated has no ceremony.</summary>
    public bool SkipPullAnimation { get; set; }
    /// <summary>The first exotic heroine of the latest wish.</summary>
    public string? PullingExoticCustomerId { get; private set; }
    public bool IsPullingExotic => PullingExoticCustomerId != null;
    public bool IsClaimingPullRewards { get; private set; }

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    [ObserverMethod]
    void OnInitializeControllers()
    {
        GachaHolder.Reinstance();
        if (activeBannerRevealsPreloaded) return;
        activeBannerRevealsPreloaded = true;
        Run(PreloadActiveBannerReveals());
    }

    // ---- wishes

    public void BuyGachaRoll(BannerInstance bannerInstance, Currency price, int amount)
    {
        // A window can outlive its banner.
        if (!bannerInstance.Active || !CurrenciesController.Instance.Take(price)) return;
        bannerInstance.AddRollCount(amount);
        var rewards = GetRewards(bannerInstance, amount);
        Give(rewards);
        NotifyAll("OnBuyGachaRoll", rewards, bannerInstance, price, amount);
    }

    public void FreeGachaRoll(BannerInstance bannerInstance, int amount)
    {
        if (!bannerInstance.Active) return;
        bannerInstance.FreeRollClaimed();
        var rewards = GetRewards(bannerInstance, amount);
        Give(rewards);
        NotifyAll("OnFreeGachaRoll", rewards, bannerInstance);
    }

    public void TutorialGachaRoll(BannerInstance bannerInstance)
    {
        bannerInstance.FreeRollClaimed();
        List<Reward> rewards = [bannerInstance.GetTutorialReward()];
        Give(rewards);
        NotifyAll("OnFreeGachaRoll", rewards, bannerInstance);
    }

    /// <summary>Asks nothing: whoever calls has asked already.</summary>
    public void BuyTickets(BannerInstance bannerInstance, long ticketsAmount)
    {
        if (!bannerInstance.Active) return;
        var crystals = ticketsAmount * bannerInstance.Banner!.TicketCrystalPrice;
        if (crystals <= 0 || !CurrenciesController.Instance.Take(Crystal.ValueOf(crystals), null)) return;
        CurrenciesController.Instance.Put(new Currency(ticketsAmount, bannerInstance.Banner.CurrencyId));
    }

    /// <summary>Patrons open a full chest; others learn what a patron is. One that is not full shows what it may hold.</summary>
    public void OpenBannerChest(BannerInstance bannerInstance)
    {
        if (!bannerInstance.IsChestReady)
        {
            NotifyAll("OnShowDropChestWindow", bannerInstance);
            return;
        }
        if (!IAPController.Instance.SubscriptionOfferHolder.IsSubscribed)
        {
            IAPController.Instance.OpenSubscriptionWindow(false);
            return;
        }
        bannerInstance.ClaimChest();
        var reward = bannerInstance.GetChestReward();
        Give([reward]);
        NotifyAll("OnOpenBannerChest", reward, bannerInstance);
    }

    static List<Reward> GetRewards(BannerInstance bannerInstance, int amount) =>
        [.. Enumerable.Range(0, amount).Select(_ => bannerInstance.GetReward())];

    void Give(List<Reward> rewards)
    {
        PlayGachaAnimation(rewards);
        PreloadNewGirlReveals(rewards);
        CollectGachaRewards(rewards);
        GachaHolder.UnseenRewards = rewards;
    }

    void PlayGachaAnimation(List<Reward> rewards)
    {
        PullingExoticCustomerId = (rewards.Find(IsExoticGirl) as ShardReward)?.CustomerId;
        if (!SkipPullAnimation) NotifyAll("OnPlayGachaAnimation");
    }

    /// <summary>Exotic heroines first, so that they are also met first.</summary>
    void CollectGachaRewards(List<Reward> rewards)
    {
        IsClaimingPullRewards = true;
        Reward.ClaimAllWithoutInfo(rewards.OrderByDescending(IsExoticGirl));
        IsClaimingPullRewards = false;
    }

    public bool IsExoticGirl(Reward reward) =>
        reward is ShardReward shards && CustomersRepository.Instance.GetByID(shards.CustomerId)?.Rarity == ExoticRarity;

    // ---- scenes of heroines who are not known yet are loaded before they are needed

    static bool IsNew(string heroine) => QuestController.Instance.Quests.QuestHeroes.GetQuestHero(heroine) is null;

    static void PreloadReveal(string heroine)
    {
        var scene = heroine + RevealPrefabIdSuffix;
        if (RemoteContent.Has(scene, typeof(SceneObject))) AddressablesController.Instance.Preload(scene);
    }

    static void PreloadNewGirlReveals(List<Reward> rewards)
    {
        foreach (var reward in rewards.OfType<ShardReward>().Where(shards => IsNew(shards.CustomerId))) PreloadReveal(reward.CustomerId);
    }

    System.Collections.IEnumerator PreloadActiveBannerReveals()
    {
        yield return Wait.Seconds(ActiveBannerPreloadStartDelaySeconds);
        foreach (var heroine in CollectActiveBannerNewGirlIds())
        {
            PreloadReveal(heroine);
            yield return Wait.Seconds(ActiveBannerPreloadDelaySeconds);
        }
    }

    static List<string> CollectActiveBannerNewGirlIds() =>
    [
        .. BannerRepository.Instance.GetAll(banner => banner.ActiveRewardByDate is not null)
            .SelectMany(banner => banner.Rewards.Concat(banner.ChestRewards).Select(row => row.Reward).Concat(banner.PityRewards))
            .Select(ShardReward.HeroineOf).OfType<string>().Distinct().Where(IsNew),
    ];

    // ---- what others hear

    public void OpenGachaPanel() => NotifyAll("OnOpenGachaPanel");

    /// <summary>Where her shards are to be had: in her own wishes while they last, else in everybody's, else for dust.</summary>
    public void OpenShardsOf(string heroine)
    {
        var open = GachaHolder.Banners.FindAll(banner => banner.Active && banner.Banner!.Brings(heroine));
        if ((open.Find(banner => banner.Banner!.FeaturedCustomerId == heroine) ?? open.FirstOrDefault()) is { } wishes)
        {
            OpenGachaPanel();
            NotifyAll("OnShowWishes", wishes);
        }
        else IAPController.Instance.OpenShardDustOffersWindow();
    }

    public void ShowDropRateWindow(BannerInstance bannerInstance) => NotifyAll("OnShowDropRateWindow", bannerInstance);
    public void FreeRollTimerCompleted(BannerInstance bannerInstance) => NotifyAll("OnFreeRollTimerCompleted", bannerInstance);
    public void NewBannerRewardByDate(BannerInstance bannerInstance) => NotifyAll("OnNewBannerRewardByDate", bannerInstance);
    public void BannerFinished(BannerInstance bannerInstance) => NotifyAll("OnBannerFinished", bannerInstance);
    public void PullSequenceStarted() => NotifyAll("OnPullSequenceStarted");
    public void PullSequenceEnded() => NotifyAll("OnPullSequenceEnded");
}
