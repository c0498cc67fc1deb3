namespace NSCopperKettle.Start;

using System.Numerics;
using NSMap.View;
using NSMapObject;
using NSMapObject.View;

/// <summary>
/// Answers the template keys of furniture: "Weapon Rack_Stage 2", "Globe". All pieces are built alike from their row's picture,
/// so a new row needs no template.
/// </summary>
static class FurnitureTemplates
{
    /// <summary>So large that the words on a sign can be read at normal zoom.</summary>
    const float SignScale = 1.45f;

    public static Func<object>? Find(string key)
    {
        // Something asked for in the shop may still be on its way when the player has left it.
        if (!SceneController.Instance.IsMain) return null;
        var id = key.Split('_')[0];
        var view = MapObjectController.Instance.Kinds.Select(kind => kind.ViewOf(id)).FirstOrDefault(type => type != null);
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
        SmallLife.On(picture);
        var view = root.Add<MapObjectView>();
        view.Bind(picture, normal, flip);
        var piece = (FurnitureView)root.Add(kind);
        var levelUp = piece.HasLevels ? Templates.Create("MapObjectLevelUpView", root).Require<MapObjectLevelUpView>() : null;
        if (levelUp != null) PlaceSign(levelUp, picture);
        piece.Bind(view, levelUp);
        piece.Furnish(picture);
        return root;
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
