namespace NSMapObject.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCounter;
using NSCounter.Save;
using NSMapObject.Save;
using NSRack;
using NSRack.Save;
using NSResourceBin;
using NSResourceBin.Save;
using NSTrunk;
using NSTrunk.Save;

/// <summary>Tells after an upgrade what got better.</summary>
public sealed class MapObjectUpgradeInfoPanel : PopupView
{
    [Authored] Image picture, icon;
    [Authored] Label infoText;

    protected override void WhenCreated()
    {
        ResourceBinController.Instance.Attach(this);
        RackController.Instance.Attach(this);
        CounterController.Instance.Attach(this);
        TrunkController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnResourceBinUpgraded(ResourceBinInstance bin) =>
        Queue(bin, bin.ResourceBin.ResourceId, "Storage capacity", level => bin.ResourceBin.GetLevel(level).StorageCap);

    [ObserverMethod]
    void OnRackUpgraded(RackInstance rack) => Queue(rack, Energy.Id, "MaxCharisma", level => rack.Rack.GetLevel(level).EnergyCap);

    [ObserverMethod]
    void OnCounterUpgraded(CounterHolder counter) => Queue(counter, Energy.Id, "Charisma from sales", level => counter.Counter.GetLevel(level).SaleEnergy);

    [ObserverMethod]
    void OnTrunkUpgraded(TrunkInstance trunk) => Queue(trunk, "Storage", "Inventory size", level => trunk.Trunk.GetLevel(level).InventoryCap);

    void Queue(MapObjectLevelInstance instance, string iconId, string label, Func<int, int> valueAt) => Open(() =>
    {
        picture.LoadSprite(instance.PrefabId);
        icon.LoadSprite(iconId);
        var (before, now) = (valueAt(instance.Level - 1), valueAt(instance.Level));
        var green = ColorRepository.Of("Green").ToHex();
        infoText.SetLocalize(() => $"{LocalizationRepository.GetText(label)}: {before}<color=#{green}> > {now}</color>");
    });
}
