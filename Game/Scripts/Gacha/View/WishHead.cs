namespace NSGacha.View;

using NSCopperKettle.Base;
using NSCustomer;

/// <summary>A heroine's head on the ground of her rarity.</summary>
public sealed class WishHead : UIView
{
    [Authored] Image headGround, head;

    public void Setup(string heroine)
    {
        Show();
        headGround.Sprite = Sprites.Find("wish-ground-" + RarityOf(heroine));
        head.LoadSprite(heroine);
    }

    /// <summary>"exotic", "gold" or "silver", as the drawings are called.</summary>
    public static string RarityOf(string heroine) => CustomersRepository.Instance.GetByID(heroine)?.Rarity switch
    {
        "Exotic Rank" => "exotic",
        "Gold Rank" => "gold",
        _ => "silver",
    };
}
