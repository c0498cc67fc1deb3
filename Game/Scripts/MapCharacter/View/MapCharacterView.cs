namespace NSMapCharacter.View;

using System.Collections;
using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;
using NSMap;
using NSMap.View;
using NSMapObject;
using NSMapObject.Save;

/// <summary>
/// Somebody on the map: finds a way around the furniture, walks, waits, and leaves. Where to go is decided by the view of
/// whoever it is, which says before each step what to do again when furniture was moved.
/// </summary>
public sealed partial class MapCharacterView : View
{
    const float FadeSeconds = 0.35f;

    static readonly List<MapCharacterView> walkers = [];

    [Authored] Transform characterTransform;
    [Authored] SceneObject characterSprite;
    [Authored] Figure figure;
    /// <summary>World units a second; a tile is one.</summary>
    [Authored] float speed = 3;
    [Authored] Animator animator;
    [Authored] MapCharacterBubble charactersBubble;

    /// <summary>Nobody else stops here.</summary>
    Tile? standingTile;

    public MapCharacterBubble CharacterBubble => charactersBubble;
    /// <summary>Done again when furniture was moved.</summary>
    public Action? CurrentAction { get; set; }
    public Action? OnDestroyAction { get; set; }
    public string CharacterName { get; set; } = "";

    internal void Set(SceneObject sprite, Figure person, Animator moves, MapCharacterBubble bubble) =>
        (characterTransform, characterSprite, figure, animator, charactersBubble) = (Transform, sprite, person, moves, bubble);

    protected override void WhenCreated()
    {
        MapObjectController.Instance.Attach(this);
        UIController.Instance.Attach(this);
        walkers.Add(this);
    }

    protected override void WhenStarted()
    {
        Show(!UIController.Instance.HideMapCharacters);
        var look = characterSprite.Require<OpacityGroup>();
        look.Alpha = 0;
        look.TweenAlpha(1, FadeSeconds);
    }

    /// <summary>Also with the whole scene: nobody must go on blocking a tile of the next one.</summary>
    protected override void WhenDestroyed() => walkers.Remove(this);

    void Show(bool shown)
    {
        CharacterSpriteSetActive(shown);
        if (shown) charactersBubble.Show();
        else charactersBubble.Hide();
    }

    public void CharacterSpriteSetActive(bool shown) => characterSprite.SetActive(shown);

    [ObserverMethod] void OnOpenEditWindow(MapObjectInstance instance) => Show(false);
    [ObserverMethod] void OnOpenDesignMenu() => Show(false);
    [ObserverMethod] void OnShowMainScreen() => Show(true);

    [ObserverMethod]
    void OnMapObjectChangedPosition(MapObjectInstance instance)
    {
        if (CurrentAction == null) return;
        StopRoutines();
        CurrentAction();
    }

    // ---- walking; whoever starts these routines, they are this walker's

    /// <summary>Walks from tile to tile. <c>walker.Run(walker.MoveTo(way, Arrived))</c></summary>
    public IEnumerator MoveTo(List<Tile> tiles, Action? targetReached)
    {
        standingTile = tiles[^1];
        // What is left of a frame at one tile is spent on the way to the next: nobody stumbles.
        var time = FrameTime.Delta;
        foreach (var tile in tiles)
        {
            var (start, target) = (characterTransform.Position, MapController.Instance.GetWorldPosition(tile));
            if (Vector3.DistanceSquared(start, target) < 1e-10f) continue;
            Head(target.X - start.X, target.Y - start.Y);
            var duration = Vector3.Distance(start, target) / Math.Max(speed, 0.01f);
            var walked = 0f;
            while (walked + time < duration)
            {
                walked += time;
                characterTransform.Position = Vector3.Lerp(start, target, walked / duration);
                yield return null;
                time = FrameTime.Delta;
            }
            time -= duration - walked;
            characterTransform.Position = target;
        }
        Head(0, 0);
        targetReached?.Invoke();
    }

    void Head(float x, float y)
    {
        animator.SetFloat("X", x);
        animator.SetFloat("Y", y);
    }

    public void SetIdle()
    {
        Head(0, 0);
        Stand();
    }

    /// <summary>Whoever waits turns her face to the player.</summary>
    void Stand()
    {
        figure.Heading = new Vector2(figure.Mirrored ? -1 : 1, -1);
        animator.SetTrigger("Idle");
        Gesture("Stand");
    }

    /// <summary>One of the figure's movements; who doesn't know it stands as before.</summary>
    public void Gesture(string motion) => animator.SetTrigger(motion);

    public void Carry(string itemId) => figure.Load = Sprites.Find(itemId);

    public IEnumerator WaitTime(float seconds, Action? waitEnded)
    {
        Stand();
        yield return Wait.Seconds(seconds);
        waitEnded?.Invoke();
    }

    Tile TileBelow => MapController.Instance.GetMapTile(characterTransform.Position);

    public List<Tile>? FindPathToTile(Tile target) => Pathfinding.FindPath(MapController.Instance.ShopTileMap, TileBelow, target);

    public bool MoveToMapObject(MapObjectInstance obj, Action? targetReached) => MoveToRandomTile(GetFreeTilesInFrontOfMapObject(obj), () =>
    {
        TurnTo(obj.TileGrid);
        targetReached?.Invoke();
    });

    /// <summary>Looks to the side where it stands.</summary>
    public void TurnTo(TileGrid grid)
    {
        var (first, last) = (new Tile(grid.X, grid.Y), new Tile(grid.X + grid.Width - 1, grid.Y + grid.Height - 1));
        var across = (MapController.Instance.GetWorldPosition(first).X + MapController.Instance.GetWorldPosition(last).X) / 2 - characterTransform.Position.X;
        if (MathF.Abs(across) > 0.1f) figure.Mirrored = across < 0;
    }

    /// <summary>Who can't get there gives up and leaves; then it is false.</summary>
    public bool MoveToRandomTile(List<Tile> tiles, Action? targetReached)
    {
        if (tiles.PickRandom() is { } tile && FindPathToTile(tile) is { } way)
        {
            Run(MoveTo(way, targetReached));
            return true;
        }
        ExitShop();
        return false;
    }

    // ---- leaving

    public void ExitShop()
    {
        CurrentAction = ExitShop;
        charactersBubble.HideAllBubbles();
        var doors = MapView.Instance.ActiveShopPaths.Select(path => path.ShopEntrance).ToList();
        // A door that furniture stands in, or that can't be reached, is walked to all the same.
        var way = doors.Where(MapController.Instance.ShopTileMap.Contains).PickRandom() is { } door ? FindPathToTile(door) : null;
        Run(MoveTo(way ?? [doors.PickRandom()!], ExitMap));
    }

    /// <summary>By a street that leads to the door where she stands, not across the shop.</summary>
    public void ExitMap()
    {
        float Distance(ShopPath path) => Vector3.Distance(MapController.Instance.GetWorldPosition(path.ShopEntrance), characterTransform.Position);
        var paths = MapView.Instance.ActiveShopPaths;
        var nearest = paths.Min(Distance);
        ExitMap(paths.Where(path => Distance(path) < nearest + 0.1f).PickRandom()!.ExitPath);
    }

    public void ExitMap(List<Tile> way)
    {
        CurrentAction = null;
        Run(MoveTo(way, () => Run(FadeAway())));
    }

    IEnumerator FadeAway()
    {
        characterSprite.Require<OpacityGroup>().TweenAlpha(0, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);
        DestroyMapCharacter();
    }

    public void DestroyMapCharacter()
    {
        walkers.Remove(this);
        OnDestroyAction?.Invoke();
        MapCharacterController.Instance.DestroyMapCharacterView(this);
        Object.Destroy();
    }
}
