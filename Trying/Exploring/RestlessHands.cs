namespace CopperKettle.Trying;

using System.Numerics;
using Hollix;
using NSCopperKettle.Model.Map;
using NSMap;
using NSMapObject.View;

/// <summary>Presses, drags, turns the wheel, changes the window and the language, leaves and comes back, without any plan.</summary>
public sealed class RestlessHands(Random dice)
{
    static readonly Key[] keys = [Key.Escape, Key.Enter, Key.Tab, Key.Left, Key.Right, Key.Up, Key.Down, Key.Space, Key.PageDown];
    static readonly (int Width, int Height)[] sizes = [(1280, 720), (1024, 768), (1920, 1080), (960, 1040), (2560, 1080)];

    readonly GameTestBot bot = new(dice);

    public Move Next() => dice.Next(100) switch
    {
        < 54 => bot.ButtonClicks(),
        < 62 => bot.RandomClick(),
        < 71 => Turn(Anywhere, dice.Next(2, 16) * (dice.Next(2) * 2 - 1)),
        < 78 => Drag(),
        < 82 => Furnish(),
        < 91 => Press(keys[dice.Next(keys.Length)]),
        < 94 => Resize(sizes[dice.Next(sizes.Length)]),
        < 96 => Speak(dice.Next(2) == 0 ? "en" : "de"),
        < 98 => Wait(dice.Next(1, 90)),
        98 => Close,
        _ => Move.Of("game.KillAndPlayOn(); game.OpenShop();", game =>
        {
            game.KillAndPlayOn();
            game.OpenShop();
        }),
    };

    public static Move Close => Move.Of("game.CloseAndPlayOn(); game.OpenShop();", game =>
    {
        game.CloseAndPlayOn();
        game.OpenShop();
    });

    Vector2 Anywhere => new(dice.Next(Screen.Width), dice.Next(Screen.Height));

    /// <summary>Whatever can be taken hold of, often to an edge.</summary>
    Move Drag()
    {
        var thing = dice.Next(4) > 0 ? AnyOf(Scenes.All<Component>().Where(part => part is IPointerDrag)) : null;
        var (from, to) = (thing != null ? HeadlessGame.PlaceOf(thing) : Anywhere, Anywhere);
        if (dice.Next(2) == 0) to = dice.Next(4) switch { 0 => to with { X = 2 }, 1 => to with { X = Screen.Width - 2 }, 2 => to with { Y = 2 }, _ => to with { Y = Screen.Height - 2 } };
        var (x, y, toX, toY) = ((int)from.X, (int)from.Y, (int)to.X, (int)to.Y);
        return Move.Of($"game.Drag(new({x}, {y}), new({toX}, {toY})); // {(thing != null ? Move.NameOf(thing) : "anywhere")}", game => game.Drag(new Vector2(x, y), new Vector2(toX, toY)));
    }

    SceneObject? AnyOf(IEnumerable<Component> parts) =>
        parts.Select(part => part.Object).Distinct().Where(GameTestBot.IsReached).ToArray() is { Length: > 0 } things ? things[dice.Next(things.Length)] : null;

    /// <summary>To any free place, however odd.</summary>
    Move Furnish()
    {
        if (AnyOf(Scenes.All<MapObjectView>()) is not { } piece) return Press(Key.Escape);
        var (at, free) = (HeadlessGame.PlaceOf(piece), MapController.Instance.ShopTileMap.Tiles.ToArray());
        var (x, y, to) = ((int)at.X, (int)at.Y, free[dice.Next(free.Length)]);
        return Move.Of($"RestlessHands.Carry(game, new({x}, {y}), new({to.X}, {to.Y})); // {piece.Name}", game => Carry(game, new Vector2(x, y), to));
    }

    /// <summary>What was chosen to be moved can be carried; it stays wherever it fits.</summary>
    public static void Carry(HeadlessGame game, Vector2 piece, Tile to)
    {
        const string move = "MapObjectSelect/content/edit";
        game.TapAt(piece);
        game.Run(0.5);
        if (!game.IsShown(move)) return;
        game.TapAt(HeadlessGame.PlaceOf(game.Object(move)));
        if (Scenes.All<MapObjectView>().FirstOrDefault(view => MapController.Instance.IsLifted(view.Instance))?.Object is not { } held) return;
        var (from, way) = (HeadlessGame.PlaceOf(held), PixelOf(MapController.Instance.GetWorldPosition(to)) - PixelOf(held.Transform.Position));
        game.Drag(from, from + way);

        static Vector2 PixelOf(Vector3 place) => Camera.Main!.WorldToScreen(place);
    }

    static Move Turn(Vector2 at, int notches) => Move.Of($"game.Turn(new({at.X}, {at.Y}), {notches});", game => game.Turn(at, notches));
    static Move Press(Key key) => Move.Of($"game.Press(Key.{key});", game => game.Press(key));
    /// <summary>The menu is where languages are.</summary>
    static Move Speak(string language) => Move.Of($"if (WayHome.IsThere(game)) game.Speak(\"{language}\");", game =>
    {
        if (WayHome.IsThere(game)) game.Speak(language);
    });
    static Move Wait(int minutes) => Move.Of($"game.Skip(TimeSpan.FromMinutes({minutes}));", game => game.Skip(TimeSpan.FromMinutes(minutes)));

    static Move Resize((int Width, int Height) size) => Move.Of($"Screen.Resize({size.Width}, {size.Height});", game =>
    {
        Screen.Resize(size.Width, size.Height);
        game.Run(0.2);
    });
}
