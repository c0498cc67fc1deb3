namespace NSIAP.View;

using NSCopperKettle.Base;
using NSIAP.Model;

/// <summary>The way to a fair, listed while it is open.</summary>
public sealed class CollectionOffersButton : UIView
{
    [Authored] List<Label> title = [];

    public CollectionOffers? Collection { get; private set; }

    public void Setup(CollectionOffers collection)
    {
        Collection = collection;
        foreach (var label in title) label.SetLocalize(collection.GetID());
        Refresh();
    }

    public void Refresh() => Object.SetActive(Collection!.Active);

    void OnTap() => IAPController.Instance.OpenCollectionOffersWindow(Collection!);
}
