namespace NSMapObject.View;

using NSCopperKettle.Base;
using NSMapObject.Save;

/// <summary>A piece's name, with the badge of its level when it has one.</summary>
public sealed class MapObjectHeading : View
{
    [Authored] SceneObject levelBadge;
    [Authored] Label levelText, nameText;

    public void Setup(MapObjectInstance instance)
    {
        nameText.SetLocalize(instance.MapObjectId);
        levelBadge.SetActive(instance is MapObjectLevelInstance);
        if (instance is MapObjectLevelInstance levelled) levelText.Text = $"{levelled.Level + 1}";
    }
}
