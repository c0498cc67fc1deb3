namespace NSCraft.View;

using System.Collections;
using System.Numerics;
using NSCamera;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCraft.Save;

/// <summary>A crafted item in the shop, on a rack or flying; what is better than basic has an outline in the colour of its quality.</summary>
public sealed class CraftedItemQualityViewShop : View
{
    /// <summary>Goods are drawn so large.</summary>
    public const float DrawnSize = 128;

    [Authored] MapSprite qualitySprite, itemSprite;

    /// <param name="size">Of the picture's longer side, in the world.</param>
    public static CraftedItemQualityViewShop Make(SceneObject parent, string name, Vector2 middle, float size)
    {
        var root = new SceneObject(name, parent);
        root.Transform.LocalPosition = new Vector3(middle, 0);
        MapSprite Part(string part)
        {
            var sprite = new SceneObject(part, root).Add<MapSprite>();
            sprite.Transform.LocalScale = new Vector3(size);
            (sprite.Upright, sprite.CatchesPointer, sprite.Enabled) = (false, false, false);
            return sprite;
        }
        var view = root.Add<CraftedItemQualityViewShop>();
        (view.qualitySprite, view.itemSprite) = (Part("quality"), Part("item"));
        return view;
    }

    public void Setup(CraftedItem item)
    {
        RemoveSprites();
        Put(itemSprite, item.Id);
        if (item.Quality == CraftedItem.BasicQuality) return;
        Put(qualitySprite, $"{item.Id}_Outline");
        qualitySprite.Color = ColorRepository.Of(item.Quality);
    }

    /// <summary>A copy comes flying from the screen to this place, as soon as no window hides the way.</summary>
    /// <param name="isThere">The piece still has that place.</param>
    public void Fly(CraftedItem item, RectTransform from, Func<bool> isThere, Action landed)
    {
        var start = CameraController.Instance.MainCamera.ScreenToWorld(from.Middle()) with { Z = Transform.Position.Z };
        Run(FlyInSight(item, start, isThere, landed));
    }

    IEnumerator FlyInSight(CraftedItem item, Vector3 start, Func<bool> isThere, Action landed)
    {
        while (true)
        {
            // News of what the craft brought opens a moment later.
            do yield return null;
            while (Keys.TopWindow != null);
            // Meanwhile it may have been sold.
            if (!isThere()) yield break;
            var flying = Object.Copy(Object.Parent).Require<CraftedItemQualityViewShop>();
            flying.Object.GetOrAdd<DrawGroup>().Layer = MapLayers.Signs;
            flying.Setup(item);
            PickupController.Instance.PickupMap(flying.Transform, start, Transform, () =>
            {
                flying.Object.Destroy();
                landed();
            });
            while (flying.IsAlive && Keys.TopWindow == null) yield return null;
            if (!flying.IsAlive) yield break;
            // A window hid it on its way: it sets out again.
            flying.Object.Destroy();
        }
    }

    public void RemoveSprites()
    {
        foreach (var part in (MapSprite[])[qualitySprite, itemSprite]) (part.Sprite, part.Enabled) = (null, false);
    }

    static void Put(MapSprite part, string sprite) => (part.Sprite, part.Enabled) = (Sprites.Find(sprite), true);
}
