namespace NSFairs.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCustomer;
using NSReward.Model;

/// <summary>Something to win. Its frame says how rare it is.</summary>
public sealed class Prize : UIView
{
    [Authored] RectTransform card;
    [Authored] Image frame, picture;
    [Authored] SceneObject held;
    [Authored] Label amountText;

    /// <summary>All of it, free to move in its place.</summary>
    public RectTransform Card => card;
    public Image Picture => picture;

    /// <param name="amount">None: only the thing itself.</param>
    public void Setup(string spriteId, string amount = "")
    {
        frame.LoadSprite(FrameOf(spriteId));
        picture.LoadSprite(spriteId);
        held.SetActive(amount.Length > 0);
        amountText.Text = amount;
    }

    public void Setup(Reward reward) => Setup(reward.GetSpriteId(), reward.GetRewardAmount().ToFormattedString());

    static string FrameOf(string spriteId) => spriteId switch
    {
        Gold.Id => "rarity-common",
        GachaCrystal.Id => "rarity-legendary",
        _ when CustomersRepository.Instance.GetByID(spriteId) != null => "rarity-epic",
        Crystal.Id => "rarity-fine",
        _ => "rarity-superior",
    };
}
