namespace NSGacha;

using NSCopperKettle.Repository;
using NSGacha.Model;

public sealed class BannerRepository : JsonRepository<BannerRepository, Banner>
{
    protected override string JsonFile() => "Gacha/Banner.json";
}
