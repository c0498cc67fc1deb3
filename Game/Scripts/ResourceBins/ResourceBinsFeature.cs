namespace NSCopperKettle.Start;

using NSCopperKettle.Model.Map;
using NSResourceBin;
using NSResourceBin.Save;

static class ResourceBinsFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(ResourceBinRepository)],
        Controllers = [typeof(ResourceBinController)],
        NewGame = profile => profile.ResourceBins.AddToShop(new ResourceBinInstance(ResourceBinRepository.Instance.GetByID("Iron Bin")!, new Tile(10, 10))),
    };
}
