namespace NSExpansion.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSMapObject;

/// <summary>How many pieces of furniture stand in the shop, and how many may.</summary>
public sealed class ExpansionCapacityView : UIView
{
    [Authored] Label valueText;

    protected override void WhenCreated()
    {
        ExpansionController.Instance.Attach(this);
        UIController.Instance.Attach(this);
    }

    /// <summary>The menu around it has just been opened.</summary>
    protected override void WhenEnabled() => Setup();

    [ObserverMethod] void OnOpenDesignMenu() => Setup();
    [ObserverMethod] void OnClaimExpansion() => Setup();

    void Setup()
    {
        var pieces = MapObjectFacade.MapObjectInstancesInShopThatOccupiedExpansionSpace.Count;
        var controller = ExpansionController.Instance;
        valueText.Text = $"{pieces}/{controller.ExpansionHolder.Expansion.capacity}";
        valueText.Color = controller.IsThereSpaceForNewFurniture ? Color.White : ColorRepository.Of("MissingCurrencyOnDark");
    }
}
