namespace CopperKettle.Trying;

using System.Numerics;
using Hollix;
using NSMap.View;

/// <summary>Presses what there is to press: what has just appeared first, and nothing twice before all had their turn.</summary>
public sealed class GameTestBot(Random dice)
{
    /// <summary>They lead out of the shop, and there is nothing to see.</summary>
    public static readonly string[] LeftAlone = ["logoutButton", "linkAccountButton"];

    HashSet<SceneObject> clickableObjects = [];
    readonly HashSet<SceneObject> clickedButtons = [];

    public static IEnumerable<SceneObject> Reachable =>
        from thing in Scenes.All<Button>().Where(button => button.CanPress).Select(button => button.Object).Concat(Scenes.All<MapPressable>().Select(thing => thing.Object)).Distinct()
        where !LeftAlone.Contains(thing.Name) && IsReached(thing)
        select thing;

    public Move ButtonClicks()
    {
        var there = Reachable.ToArray();
        if (there.Length == 0) return RandomClick();
        if (there.Where(thing => !clickableObjects.Contains(thing)).ToHashSet() is { Count: > 0 } fresh) clickableObjects = fresh;
        var left = there.Where(thing => clickableObjects.Contains(thing) && !clickedButtons.Contains(thing)).ToArray();
        var clickObject = left.Length > 0 ? left[dice.Next(left.Length)] : there[dice.Next(there.Length)];
        clickedButtons.Add(clickObject);
        return ClickOn(clickObject);
    }

    /// <summary>Of the menus and windows: one number after the other presses all there is.</summary>
    public static Move Click(int number) =>
        Reachable.Where(thing => thing.Transform.Canvas != null).ToArray() is { Length: > 0 } there ? ClickOn(there[number % there.Length]) : ClickAt(Screen.Size / 2, "anywhere");

    public Move RandomClick() => ClickAt(new Vector2(dice.Next(Screen.Width), dice.Next(Screen.Height)), "anywhere");

    static Move ClickOn(SceneObject thing) => ClickAt(HeadlessGame.PlaceOf(thing), Move.NameOf(thing));

    static Move ClickAt(Vector2 at, string what)
    {
        var (x, y) = ((int)at.X, (int)at.Y);
        return Move.Of($"game.TapAt(new({x}, {y})); // {what}", game => game.TapAt(new Vector2(x, y)));
    }

    public static bool IsReached(SceneObject thing)
    {
        if (thing.Transform.Canvas == null && Camera.Main == null) return false;
        var at = HeadlessGame.PlaceOf(thing);
        return Vector2.Clamp(at, Vector2.Zero, Screen.Size) == at && Pointer.At(at)?.IsPartOf(thing) == true;
    }
}
