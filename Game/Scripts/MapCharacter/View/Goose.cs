namespace NSMapCharacter.View;

using System.Collections;
using System.Numerics;
using NSCopperKettle.Model.Map;
using NSCounter;
using NSMap;
using NSMap.View;

/// <summary>Waddles about the floor. Whoever taps it hears what it thinks of that, and is led to what its bubble shows.</summary>
public sealed class Goose : MapPressable
{
    /// <summary>Over its feet, in units of the drawings.</summary>
    const float Height = 124;
    const float Size = 0.55f, Lean = 6, Step = 0.3f, StepsForTile = 2, Hop = 0.3f;
    /// <summary>So many taps in so many seconds are too many.</summary>
    const int Patience = 4;
    const double CalmsDown = 2;
    /// <summary>So often it looks whether somebody wants to stand where it rests.</summary>
    const double Glance = 0.25;

    /// <summary>Half the width of the counter with those who wait there, in the world.</summary>
    const float CounterReach = 2.4f;

    static readonly float rise = 6 * Size * MapPlane.DrawingScale;

    /// <summary>Its ways are its own: they change nothing that the game draws lots for.</summary>
    readonly Random dice = new(11);
    SceneObject body = null!;
    MapSprite picture = null!;
    MapCharacterBubble bubble = null!;
    Tile? tile;
    int taps;
    DelayedCall? leading;

    public static Goose Hatch(SceneObject floor, out MapCharacterBubble bubble)
    {
        var goose = new SceneObject("Goose");
        goose.Add<DrawGroup>().Layer = MapLayers.Things;
        var shadow = new SceneObject("Shadow", goose).Add<MapSprite>();
        (shadow.Sprite, shadow.CatchesPointer) = (Sprites.Find("figure-shadow"), false);
        var body = new SceneObject("Body", goose);
        body.Transform.LocalScale = new Vector3(Size);
        var view = goose.Add<Goose>();
        (view.body, view.picture) = (body, body.Add<MapSprite>());
        view.picture.Sprite = Sprites.Find("mascot");
        // Upright, though the floor lies.
        goose.SetParent(floor);
        bubble = view.bubble = MapFigure.AddBubble(goose, Height);
        return view;
    }

    static TileMap Floor => MapController.Instance.ShopTileMap;

    protected override void WhenEnabled() => Run(Stroll());
    /// <summary>It may be in the middle of a step.</summary>
    protected override void WhenDisabled() => Rock(0, 0);

    IEnumerator Stroll()
    {
        // Furniture first.
        yield return Wait.Seconds(0.2);
        if (tile is not { } known || !Floor.Contains(known)) Settle();
        while (true)
        {
            var rest = 5 + dice.NextDouble() * 8;
            do yield return Wait.Seconds(Glance);
            while ((rest -= Glance) > 0 && !(tile != null && MapCharacterView.IsTaken(tile)));
            if (tile is not { } here || GoodPlaces() is not { Length: > 0 } places || Pathfinding.FindPath(Floor, here, places[dice.Next(places.Length)]) is not { } way) continue;
            foreach (var next in way)
            {
                // Whoever reaches for it finds it there.
                while (IsAimedAt) yield return null;
                yield return WaddleTo(next);
            }
        }
    }

    /// <summary>The pointer rests on it or on its bubble.</summary>
    bool IsAimedAt
    {
        get
        {
            var over = Pointer.Over;
            while (over != null && over != Object) over = over.Parent;
            return over != null;
        }
    }

    /// <summary>In front, with room around it and without people: nothing hides it, and it is in nobody's way.</summary>
    static Tile[] GoodPlaces()
    {
        var free = Floor.Tiles.Where(tile => HasRoom(tile) && !MapCharacterView.IsTaken(tile)).OrderBy(tile => tile.X + tile.Y).ThenBy(tile => tile.X).ToArray();
        free = free[..((free.Length + 1) / 2)];
        return free.Where(IsBesideCounter).ToArray() is { Length: > 0 } clear ? clear : free;
    }

    /// <summary>Before it, what it says would cover whoever waits there.</summary>
    static bool IsBesideCounter(Tile tile)
    {
        var map = MapController.Instance;
        return MathF.Abs(map.GetWorldPosition(tile).X - map.GetWorldPosition(CounterController.Instance.CounterHolder.TileGrid.Middle).X) > CounterReach;
    }

    static bool HasRoom(Tile tile) => Floor.Contains(new TileGrid(3, 3, new Tile(tile.X - 1, tile.Y - 1)));

    /// <summary>At first in the middle, where everybody sees it.</summary>
    void Settle()
    {
        tile = GoodPlaces().MinBy(place => MathF.Abs(MapController.Instance.GetWorldPosition(place).X));
        if (tile != null) Transform.Position = MapController.Instance.GetWorldPosition(tile);
    }

    IEnumerator WaddleTo(Tile next)
    {
        var (from, to) = (Transform.Position, MapController.Instance.GetWorldPosition(next));
        tile = next;
        if (Vector3.DistanceSquared(from, to) < 1e-6f) yield break;
        body.Transform.LocalScale = new Vector3(to.X < from.X ? -Size : Size, Size, Size);
        for (var time = 0f; time < Step * StepsForTile; time += FrameTime.Delta)
        {
            var part = time / (Step * StepsForTile);
            Transform.Position = Vector3.Lerp(from, to, part);
            Rock(MathF.Sin(part * MathF.Tau), MathF.Abs(MathF.Cos(part * MathF.Tau)));
            yield return null;
        }
        Transform.Position = to;
        Rock(0, 0);
    }

    void Rock(float lean, float up)
    {
        body.Transform.LocalRotation = Rotation.FromDegrees(new Vector3(0, 0, Lean * lean));
        body.Transform.LocalPosition = new Vector3(0, rise * up, 0);
    }

    protected override void Light(float brightness) => picture.Brightness = brightness;

    protected override void Pressed(PointerEvent e)
    {
        taps++;
        After(CalmsDown, () => taps--);
        SoundController.Instance.PlaySound(taps >= Patience ? "GooseAnnoyed" : "GooseKind");
        Tween.KillAll(body.Transform, complete: true);
        leading?.Cancel();
        if (taps >= Patience)
        {
            body.Transform.ShakeRotation(new Vector3(0, 0, 14), 0.6f);
            return;
        }
        body.Transform.TweenJump(body.Transform.LocalPosition, rise * 3, 1, Hop);
        // Who goes on tapping wants to play with it, and who has opened something meanwhile is elsewhere.
        leading = After(Hop, () =>
        {
            if (bubble.CanBePressed && Keys.TopWindow == null) bubble.Press(e);
        });
    }
}
