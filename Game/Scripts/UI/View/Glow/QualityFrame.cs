namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>Goods in the frame of their quality; what is better than basic shines in its colour.</summary>
public sealed class QualityFrame : UIView
{
    const string BasicQuality = "Basic";

    [Authored] Image frame, picture;

    public void Setup(string spriteId, string quality)
    {
        var name = quality == BasicQuality ? "common" : quality.ToLowerInvariant();
        frame.Sprite = Sprites.Find("rarity-" + name);
        picture.LoadSprite(spriteId);
        var glow = picture.Require<UIGlow>();
        glow.Enabled = quality != BasicQuality;
        glow.GlowColor = Color.Lerp(Theme.Current.Colour(name), Color.White, 0.45f);
    }
}
