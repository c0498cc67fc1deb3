namespace NSIAP.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>A present in a soft light.</summary>
public sealed class GiftGlow : View
{
    [Authored] Image gift;

    public void Setup(float size, string spriteId)
    {
        Rect.SetSize(new Vector2(size));
        gift.LoadSprite(spriteId);
    }
}
