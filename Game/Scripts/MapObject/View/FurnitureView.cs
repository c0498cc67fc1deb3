namespace NSMapObject.View;

using NSCopperKettle.Base;
using NSMapObject.Save;

/// <summary>The root of a piece of furniture on the map.</summary>
public abstract class FurnitureView : View, IMapObject
{
    [Authored] MapObjectView mapObjectView = null!;
    [Authored, Optional] MapObjectLevelUpView? levelUpView;

    internal virtual bool HasLevels => true;
    /// <summary>What a kind adds to its template.</summary>
    internal virtual void Furnish(MapSprite picture) { }
    internal void Bind(MapObjectView view, MapObjectLevelUpView? levelUp) => (mapObjectView, levelUpView) = (view, levelUp);

    public virtual void Setup(MapObjectInstance instance)
    {
        mapObjectView.Setup(instance);
        if (instance is MapObjectLevelInstance levelled) levelUpView?.Setup(levelled, Transform);
    }
}
