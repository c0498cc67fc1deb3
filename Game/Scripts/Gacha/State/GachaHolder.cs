namespace NSGacha.Save;

using NSCopperKettle.Model;
using NSCustomer;
using NSReward.Model;

public sealed class GachaHolder
{
    [Saved] List<BannerInstance> banners = [];
    /// <summary>What the latest wish brought, until the player has closed its cards.</summary>
    [Saved] List<KeyStringPair> unseenRewards = [];

    public List<BannerInstance> Banners => [.. banners];
    public List<Reward> UnseenRewards
    {
        get => [.. unseenRewards.Select(saved => Reward.TryCreate(saved, nameof(GachaHolder))).OfType<Reward>()
            .Where(reward => reward is not ShardReward shards || CustomersRepository.Instance.GetByID(shards.CustomerId) != null)];
        set => unseenRewards = [.. value.Select(reward => reward.Given)
            .Select(reward => new KeyStringPair(reward.GetType().Name, string.Join('|', reward.ArgsArray)))];
    }

    /// <summary>Banners come and go with the table, and stand as it has them; new ones are last until the next start.</summary>
    public void Reinstance()
    {
        var rows = BannerRepository.Instance.GetAll().ToList();
        banners = [.. banners.Where(banner => banner.Banner is not null).OrderBy(banner => rows.IndexOf(banner.Banner!))];
        banners.AddRange(rows.Where(row => !banners.Exists(banner => banner.GetID() == row.GetID())).Select(row => new BannerInstance(row)).ToList());
        foreach (var banner in Banners) banner.Reinstance();
    }
}
