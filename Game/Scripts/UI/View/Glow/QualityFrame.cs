namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCraft.Save;

/// <summary>Goods in the frame of their quality; what is better than basic shines in its colour.</summary>
public sealed class QualityFrame : UIView
{
    [Authored] Image frame, picture;

    public void Setup(CraftedItem item) => Setup(item.Id, item.Quality);

    public void Setup(string spriteId, string quality)
    {
        frame.LoadSprite(quality + "_Frame");
        picture.LoadSprite(spriteId);
        var glow = picture.Require<UIGlow>();
        glow.Enabled = quality != CraftedItem.BasicQuality;
        glow.GlowColor = Color.Lerp(ColorRepository.Of(quality), Color.White, 0.45f);
    }
}
