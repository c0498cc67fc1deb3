/*
 * Shows one piece on the map and carries it through being chosen, moved, flipped and put down.
 * Setup attaches it to both controllers, and from then on their messages drive it: StartMoving
 * takes it in hand, Dragged moves it by whole tiles, CheckIsPositionValid colours it and uncovers
 * it, and FinishEdit puts it down. What a press does is held in selectAction, which changes with
 * the screen that is open. Messages arrive for other pieces too, so handlers compare the instance,
 * or rely on isEdited, before they act.
 */
namespace NSMapObject.View;

using System.Numerics;
using NSCamera;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Repository;
using NSMap;
using NSMap.View;
using NSMapObject.Save;

/// <summary>A piece of furniture as it is seen, tapped and moved. In hand it floats, and jumps from tile to tile.</summary>
public sealed class MapObjectView : MapPressable
{
    /// <summary>Where a piece doesn't fit it is seen over what is in the way.</summary>
    const int OverAll = MapLayers.Things + 5;
    const float SettleSeconds = 0.12f, AppearSeconds = 0.24f, SeenThrough = 0.35f;

    static readonly float floating = 22 * MapPlane.DrawingScale;

    [Authored] MapSprite picture = null!;
    /// <summary>Where the picture hangs, as drawn or mirrored.</summary>
    [Authored] SceneObject normal = null!, flip = null!;
    MapObjectInstance mapObjectInstance = null!;
    /// <summary>
    /// While isEdited is set the instance still holds the old tile and the Transform the tried one.
    /// flipped remembers how the piece stood when it was taken up, for going back.
    /// </summary>
    bool isCreated, isEdited, flipped;
    /// <summary>
    /// dragPosition follows the pointer freely in the world; oldPosition is the last place on the
    /// map the piece jumped to, in local terms.
    /// </summary>
    Vector3 dragPosition, oldPosition;
    Action? selectAction;
    /// <summary>Pieces that would hide this one while it is in hand.</summary>
    readonly List<OpacityGroup> inFront = [];

    public MapObjectInstance Instance => mapObjectInstance;

    internal void Bind(MapSprite picture, SceneObject normal, SceneObject flip) => (this.picture, this.normal, this.flip) = (picture, normal, flip);

    public void Setup(MapObjectInstance instance)
    {
        UIController.Instance.Attach(this);
        MapObjectController.Instance.Attach(this);
        mapObjectInstance = instance;
        selectAction = Select;
        Place();
        Appear();
    }

    static MapObjectSelectView Frame => MapObjectSelectView.Instance;
    bool IsMine(MapObjectInstance instance) => instance == mapObjectInstance;
    /// <summary>Its tiles where it is seen now.</summary>
    TileGrid Grid => mapObjectInstance.TileGrid.MoveTo(MapController.Instance.GetMapTile(Transform.Position));

    void Place()
    {
        // Mirroring is done by hanging the picture under the other parent. keepWorld is false so
        // that the parent's scale takes effect on the picture instead of being evened out.
        var parent = mapObjectInstance.IsFlipped ? flip : normal;
        if (picture.Object.Parent != parent) picture.Object.SetParent(parent, keepWorld: false);
        picture.Transform.LocalPosition = isEdited ? new Vector3(0, floating, 0) : Vector3.Zero;
        picture.Transform.LocalScale = Vector3.One;
        ShowIn(picture.Color);
    }

    void ShowIn(Color color)
    {
        picture.Color = color;
        var group = Require<DrawGroup>();
        var grid = mapObjectInstance.TileGrid;
        group.Footprint = new Vector2(grid.Width, grid.Height);
        // Any colour but white lifts the piece over everything. A flat piece lies with the marks
        // until it is taken in hand: on 2 by 2 tiles that means a sprite lower than 32 * 4 + 16 =
        // 144.
        group.Layer = color != Color.White ? OverAll : IsCarpet(grid) && !isEdited ? MapLayers.Marks : MapLayers.Things;
    }

    /// <summary>No higher than the tiles it covers: people and furniture stand on it, not behind it.</summary>
    bool IsCarpet(TileGrid grid) => picture.Sprite is { } sprite && sprite.Size.Y < 32 * (grid.Width + grid.Height) + 16;

    void Appear()
    {
        picture.Transform.LocalScale = new Vector3(0.8f, 0.8f, 1);
        picture.Transform.TweenScale(1, AppearSeconds).Ease(Ease.OutBack).OwnedBy(this);
    }

    void Float(float height) => picture.Transform.TweenPosition(new Vector3(0, height, 0), SettleSeconds).Ease(Ease.OutQuad).OwnedBy(this);

    // ---- pointer

    /// <summary>In hand it is carried.</summary>
    protected override bool CanPress => isEdited || selectAction != null;
    protected override void Light(float brightness) => picture.Brightness = brightness;

    protected override void Pressed(PointerEvent e)
    {
        if (isEdited) return;
        SoundController.Instance.PlayClick();
        // CanPress lets a press through when the piece is in hand or has an action, and the first
        // case has just returned, so there is an action here.
        selectAction!();
    }

    protected override void DragStarted(PointerEvent e)
    {
        if (!isEdited)
        {
            base.DragStarted(e);
            return;
        }
        // In hand the base class isn't told of the drag; the piece takes the movement itself.
        dragPosition = Transform.Position;
        oldPosition = Transform.LocalPosition;
    }

    protected override void Dragged(PointerEvent e)
    {
        if (!isEdited) return;
        // The movement is added up apart from the Transform, which jumps by tiles. Added to the
        // Transform, steps smaller than a tile would be lost.
        dragPosition += new Vector3(e.Movement * CameraController.Instance.MainCamera.PixelRatio, 0);
        // The pointer may leave the window; a piece out there could not be taken hold of again.
        var position = MapController.Instance.GetMapPosition(CameraController.Instance.NearestInScreen(dragPosition));
        // Still on the same tile: the check, the frame and the sound below are kept for real
        // jumps.
        if (position == oldPosition) return;
        Transform.LocalPosition = oldPosition = position;
        Frame.Setup(Grid);
        CheckIsPositionValid();
        PlayDrag();
    }

    static void PlayDrag() => SoundController.Instance.PlaySound("FurnitureDrag");

    // ---- choosing and moving

    void Select()
    {
        Frame.Setup(Grid);
        MapObjectController.Instance.SelectMapObject(mapObjectInstance);
    }

    void SelectAndMove() => MapObjectController.Instance.SelectAndMoveMapObject(mapObjectInstance);

    void StartMoving()
    {
        // Paired with PutDown in FinishEdit.
        MapController.Instance.Lift(mapObjectInstance);
        isEdited = true;
        flipped = mapObjectInstance.IsFlipped;
        Float(floating);
        Frame.Setup(Grid);
        CheckIsPositionValid();
    }

    /// <summary>
    /// Runs after each change of tile or side. It judges the tiles under the piece as seen, not
    /// those saved in the instance, then passes the verdict to the frame and to the confirm button.
    /// </summary>
    void CheckIsPositionValid()
    {
        var valid = MapController.Instance.CanPlaceInShop(Grid);
        ShowIn(valid ? Color.White : ColorRepository.Of("MissingCurrencyOnDark"));
        // Pieces made faint for the last tile are restored before new ones are picked, or they
        // would stay faint after the piece has moved on. A piece that doesn't fit is drawn over
        // the others anyway, so nothing needs to be seen through.
        Uncover();
        if (valid) SeeThroughOthers();
        Frame.ShowValid(valid);
        MapObjectController.Instance.DragValidPosition(valid);
    }

    void SeeThroughOthers()
    {
        foreach (var child in Object.Parent!.Children)
        {
            if (child.Get<MapObjectView>() is not { } other || other == this || !other.Hides(this)) continue;
            // Letting the pointer through as well means the piece behind can still be taken hold
            // of.
            var group = child.GetOrAdd<OpacityGroup>();
            (group.Alpha, group.BlocksPointer) = (SeenThrough, false);
            inFront.Add(group);
        }
    }

    void Uncover()
    {
        foreach (var group in inFront) (group.Alpha, group.BlocksPointer) = (1, true);
        inFront.Clear();
    }

    bool Hides(MapObjectView other)
    {
        var (mine, its) = (Grid, other.Grid);
        // A piece that ends beyond the other's start on both axes is not in front of it. One tile
        // at (4, 4) can't hide one at (3, 3), as 5 > 3 twice; the other way round 4 > 4 fails, and
        // the pictures are compared.
        if (mine.X + mine.Width > its.X && mine.Y + mine.Height > its.Y) return false;
        var (at, half) = Seen;
        var (otherAt, otherHalf) = other.Seen;
        // The gap between two pictures on each axis, below 0 where they overlap: middles 1 apart
        // with halves of 0.6 each give 1 - 1.2 = -0.2. They cover each other when both axes are
        // negative.
        var apart = Vector2.Abs(at - otherAt) - half - otherHalf;
        return apart is { X: < 0, Y: < 0 };
    }

    /// <summary>The picture's middle in the world, and half its size.</summary>
    (Vector2 Middle, Vector2 Half) Seen
    {
        get
        {
            var middle = picture.Transform.ToWorld(new Vector3(picture.Middle, 0));
            return (new Vector2(middle.X, middle.Y), picture.Sprite!.Size * MapPlane.DrawingScale / 2);
        }
    }

    /// <summary>Puts it down where it is, or back where it came from when it doesn't fit.</summary>
    void FinishEdit()
    {
        if (!isEdited) return;
        // Cleared before the rest, because Flip below comes back through OnMapObjectFlipped, which
        // would otherwise treat the piece as still in hand. It also makes a second call, such as
        // the cancel after a confirm, do nothing.
        isEdited = false;
        Uncover();
        var tile = MapController.Instance.GetMapTile(Transform.Position);
        // Compared before SetOriginTile, after which the two would be the same.
        var moved = tile != mapObjectInstance.OriginTile;
        if (MapController.Instance.CanPlaceInShop(mapObjectInstance.TileGrid.MoveTo(tile))) mapObjectInstance.SetOriginTile(tile);
        else
        {
            Transform.LocalPosition = mapObjectInstance.MapPosition;
            // The old place was taken with the old side to the front, so a turn made in hand is
            // undone along with the move.
            if (mapObjectInstance.IsFlipped != flipped) MapObjectController.Instance.Flip(mapObjectInstance);
        }
        // Place hands the present colour to ShowIn, so it has to be white by then, or the piece
        // would keep its warning colour and its layer over all.
        picture.Color = Color.White;
        MapController.Instance.PutDown(mapObjectInstance);
        Place();
        // Place has set the picture on the floor; it is lifted again so that Float can let it
        // sink.
        picture.Transform.LocalPosition = new Vector3(0, floating, 0);
        Float(0);
        if (!moved) return;
        MapObjectController.Instance.MapObjectChangedPosition(mapObjectInstance);
        PlayDrag();
    }

    // ---- what happens elsewhere

    [ObserverMethod]
    void OnMoveMapObject(MapObjectInstance instance)
    {
        if (IsMine(instance)) StartMoving();
    }

    [ObserverMethod]
    void OnSelectAndMoveMapObject(MapObjectInstance instance)
    {
        if (IsMine(instance)) StartMoving();
    }

    [ObserverMethod]
    void OnMapObjectFlipped(MapObjectInstance instance)
    {
        if (!IsMine(instance)) return;
        Place();
        if (!isEdited) return;
        Frame.Setup(Grid);
        CheckIsPositionValid();
        PlayDrag();
    }

    /// <summary>
    /// These take no notice of whose instance it is: FinishEdit returns at once for a piece that
    /// isn't in hand.
    /// </summary>
    [ObserverMethod] void OnMapObjectEditConfirm(MapObjectInstance instance) => FinishEdit();
    [ObserverMethod] void OnMapObjectEditCancel(MapObjectInstance instance) => FinishEdit();
    [ObserverMethod] void OnMapObjectFinishEdit() => FinishEdit();

    [ObserverMethod]
    void OnBuyMapObject(MapObjectInstance instance)
    {
        if (IsMine(instance)) FinishEdit();
    }

    [ObserverMethod]
    void OnRestoreMapObject(MapObjectInstance instance)
    {
        if (IsMine(instance)) FinishEdit();
    }

    [ObserverMethod]
    void OnRemoveMapObject(MapObjectInstance instance)
    {
        if (IsMine(instance)) Leave();
    }

    /// <summary>Its piece is there in another form: the first time it is this one itself.</summary>
    [ObserverMethod]
    void OnMapObjectCreated(MapObjectInstance instance)
    {
        if (!IsMine(instance)) return;
        // The second announcement for the same instance means another object now shows it, so this
        // one goes.
        if (isCreated) Leave();
        isCreated = true;
    }

    /// <summary>
    /// Others are uncovered before the object is destroyed, as the list of faint pieces goes with
    /// it. isEdited is cleared so that a later message finds nothing to finish.
    /// </summary>
    void Leave()
    {
        isEdited = false;
        Uncover();
        Frame.Deselect();
        Object.Destroy();
    }

    [ObserverMethod]
    void OnShowMainScreen()
    {
        // Any way back to the main screen puts the piece down. The press action is set again too,
        // since a purchase may have left it null and the piece deaf to presses.
        FinishEdit();
        selectAction = Select;
    }

    [ObserverMethod] void OnOpenDesignMenu() => selectAction = SelectAndMove;

    [ObserverMethod]
    void OnOpenEditWindow(MapObjectInstance instance)
    {
        // With the edit window open, pressing another piece takes that one in hand instead of just
        // choosing it.
        selectAction = SelectAndMove;
        if (IsMine(instance)) SelectAndMove();
    }

    /// <summary>While a new piece looks for its place the others stay.</summary>
    [ObserverMethod] void OnTryBuyMapObject(MapObjectInstance instance, Currency price) => selectAction = null;

    /// <summary>Something flew into it.</summary>
    [ObserverMethod]
    void OnPopup(MapObjectInstance instance)
    {
        if (IsMine(instance)) Appear();
    }
}
