namespace NSInventory.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSMapObject;
using NSMapObject.Save;

/// <summary>A card of the catalogue: stored copies to place again, or a new piece and its price.</summary>
public abstract class FurnitureItem : UIView
{
    [Authored] Image cardImage;
    [Authored] protected Image itemImage;
    [Authored] Label nameText, itemCountText, instanceCountText;
    [Authored] SceneObject itemCount, placeButton;
    [Authored] CurrencyView currencyView;
    MapObjectInstance? stored;

    protected abstract void Buy();

    /// <summary>Called by every kind first, with its copies in storage.</summary>
    protected void Setup(string id, MapObjectInstance? stored, int storedCount)
    {
        Show();
        this.stored = stored;
        nameText.SetLocalize(id);
        ShowCard(stored != null ? "card-stored" : "card");
        instanceCountText.Object.SetActive(stored != null);
        if (stored != null) instanceCountText.SetLocalize("StoredCount", $"{storedCount}");
        placeButton.SetActive(stored != null);
        currencyView.Object.SetActive(stored == null);
    }

    protected void ShowCard(string frame) => cardImage.Sprite = Sprites.Find(frame);

    protected void ShowPrice(Currency price)
    {
        currencyView.SetupMissingColor(price);
        // What is free isn't bought.
        currencyView.Object.Find("caption")!.SetActive(price.Value > 0);
    }

    protected void HidePrice() => currencyView.Object.SetActive(false);

    /// <summary>How many stand in the shop; nothing to say hides it.</summary>
    protected void ShowCount(string? count)
    {
        itemCount.SetActive(count != null);
        itemCountText.Text = count ?? "";
    }

    void OnTap()
    {
        if (stored != null) MapObjectController.Instance.TryRestoreMapObject(stored);
        else Buy();
    }
}
