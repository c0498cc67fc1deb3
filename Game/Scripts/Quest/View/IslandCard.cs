namespace NSQuest.View;

using NSCopperKettle.Base;
using NSQuest.Model;

public sealed class IslandCard : UIView
{
    [Authored] Image islandImage;

    public void Setup(Island island) => islandImage.LoadSprite(island.GetID());
}
