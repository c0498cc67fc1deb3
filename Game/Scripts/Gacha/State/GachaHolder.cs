namespace NSGacha.Save;

public sealed class GachaHolder
{
    [Saved] List<BannerInstance> banners = [];

    public List<BannerInstance> Banners => [.. banners];

    /// <summary>Banners come and go with the table, and stand as it has them; new ones are last until the next start.</summary>
    public void Reinstance()
    {
        var rows = BannerRepository.Instance.GetAll().ToList();
        banners = [.. banners.Where(banner => banner.Banner is not null).OrderBy(banner => rows.IndexOf(banner.Banner!))];
        banners.AddRange(rows.Where(row => !banners.Exists(banner => banner.GetID() == row.GetID())).Select(row => new BannerInstance(row)).ToList());
        foreach (var banner in Banners) banner.Reinstance();
    }
}
