namespace NSCopperKettle.Start;

using System.Numerics;
using NSCounter;
using NSCounter.View;
using NSCraft.View;
using NSDecoration;
using NSDecoration.View;
using NSMapObject.View;
using NSRack;
using NSRack.View;
using NSResourceBin;
using NSResourceBin.View;
using NSTrunk;
using NSTrunk.View;

/// <summary>
/// Answers the template keys of furniture: "Weapon Rack_Stage 2", "Globe". All pieces are built alike from their row's picture,
/// so a new row needs no template.
/// </summary>
static class FurnitureTemplates
{
    /// <summary>So large that the words on a sign can be read at normal zoom.</summary>
    const float SignScale = 1.45f;
    const float GoodsScale = 0.7f;

    public static Func<object>? Find(string key)
    {
        var id = key.Split('_')[0];
        var view = RackRepository.Instance.GetByID(id) != null ? typeof(RackView)
            : TrunkRepository.Instance.GetByID(id) != null ? typeof(TrunkView)
            : ResourceBinRepository.Instance.GetByID(id) != null ? typeof(ResourceBinView)
            : CounterRepository.Instance.GetByID(id) != null ? typeof(CounterView)
            : DecorationRepository.Instance.GetByID(id) != null ? typeof(DecorationView) : null;
        return view == null ? null : () => Make(key, view);
    }

    static SceneObject Make(string key, Type kind)
    {
        var root = new SceneObject(key);
        root.Add<DrawGroup>();
        var normal = new SceneObject("normal", root);
        var flip = new SceneObject("flip", root);
        flip.Transform.LocalScale = new Vector3(-1, 1, 1);
        var picture = new SceneObject("picture", normal).Add<MapSprite>();
        picture.Sprite = Sprites.Find(key);
        var view = root.Add<MapObjectView>();
        view.Bind(picture, normal, flip);
        var levelUp = kind == typeof(DecorationView) ? null : Templates.Create("MapObjectLevelUpView", root).Require<MapObjectLevelUpView>();
        if (levelUp != null) PlaceSign(levelUp, picture);
        var piece = (FurnitureView)root.Add(kind);
        piece.Bind(view, levelUp);
        if (piece is TrunkView trunk) trunk.Bind(AddGoods(root, picture));
        return root;
    }

    /// <summary>Where finished goods fly to.</summary>
    static CraftedItemQualityViewShop AddGoods(SceneObject root, MapSprite picture)
    {
        var goods = CraftedItemQualityViewShop.Make(root, "goods", picture.Middle, GoodsScale);
        goods.Object.Add<DrawGroup>().Layer = MapLayers.Signs;
        return goods;
    }

    /// <summary>Its tip points at the piece from above.</summary>
    static void PlaceSign(MapObjectLevelUpView sign, MapSprite picture)
    {
        var top = picture.Middle.Y + picture.Sprite!.Size.Y / 2 * MapPlane.DrawingScale;
        sign.Transform.LocalPosition = new Vector3(picture.Middle.X, top, 0);
        sign.Transform.LocalScale = new Vector3(SignScale * MapPlane.DrawingScale);
        sign.Require<DrawGroup>().Layer = MapLayers.Signs;
    }
}
