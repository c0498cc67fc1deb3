/*
 * Fills the card of one decoration and decides which of its states applies. Stored copies come
 * first, then a gift that isn't in the shop yet, which hides the card, then a price or a lock by
 * the player's level. The common Setup of the base runs before these, because it shows the card
 * and resets its frame and price.
 */
namespace NSInventory.View;

using NSCopperKettle.Model.Map;
using NSDecoration;
using NSDecoration.Model;
using NSDecoration.Save;
using NSMapObject;

/// <summary>Decorations have no levels and no limit. Those above the player's level show how far it is.</summary>
public sealed class DecorationItem : FurnitureItem
{
    [Authored] SceneObject inactiveInfo;
    [Authored] Label levelRequiredText, fillText;
    [Authored] Slider filler;
    [Authored] Button cardButton;
    Decoration row = null!;

    public void Setup(Decoration row)
    {
        this.row = row;
        var holder = DecorationController.Instance.Decorations;
        var stored = holder.OutOfShop.FindAll(piece => piece.MapObjectId == row.GetID());
        var inShop = holder.InShop.Count(piece => piece.MapObjectId == row.GetID());
        Setup(row.GetID(), stored.FirstOrDefault(), stored.Count);
        itemImage.LoadSprite(row.GetID());
        ShowCount(stored.Count == 0 && inShop > 0 ? $"{inShop}" : null);
        if (stored.Count > 0)
        {
            // A stored copy can be placed whatever the player's level is.
            SetLocked(false);
            return;
        }
        // The first one is always a gift; whoever has it may buy more.
        if (row.MerchantLevel <= 0 && inShop == 0)
        {
            Hide();
            return;
        }
        var level = PlayerLevelController.Instance.CurrentLevel;
        // Set both ways, since a card that is filled again may have been locked before.
        SetLocked(level < row.MerchantLevel);
        if (level >= row.MerchantLevel)
        {
            ShowPrice(row.Price);
            return;
        }
        ShowCount(null);
        HidePrice();
        ShowCard("card-locked");
        // At level 3 of 5 the bar stands at 0.6 and the text says 3/5.
        filler.Value = (float)level / row.MerchantLevel;
        fillText.Text = $"{level}/{row.MerchantLevel}";
        levelRequiredText.SetLocalize("OpensAtLevel", $"{row.MerchantLevel}");
    }

    void SetLocked(bool locked)
    {
        cardButton.Interactable = !locked;
        inactiveInfo.SetActive(locked);
        itemImage.Color = Color.White.WithAlpha(locked ? 0.5f : 1);
    }

    /// <summary>
    /// Asks for no space check beforehand, unlike furniture with levels.
    /// </summary>
    protected override void Buy() =>
        MapObjectController.Instance.TryBuyMapObject(new DecorationInstance(row, new Tile(0, 0)), row.Price);
}
