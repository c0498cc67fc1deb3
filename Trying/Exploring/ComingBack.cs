namespace CopperKettle.Trying;

using Hollix;
using NSCopperKettle.View;

/// <summary>Closes the game and opens it again: the shop calls for the same things as before.</summary>
public static class ComingBack
{
    public static readonly string[] Bars = ["BottomMenu", "PlayColumn", "StoreColumn", "TopMenu"];
    /// <summary>The next one begins with the next start.</summary>
    const string Picnic = "picnic";

    public static readonly Move Check = new("Assert.Null(ComingBack.Look(game));", Look);

    /// <summary>What a start brings was missing before, and what it takes was there too long.</summary>
    public static string? Look(HeadlessGame game)
    {
        if (WayHome.Return(game) is { } endless) return endless;
        var before = Calls(game);
        game.CloseAndPlayOn();
        game.OpenShop();
        if (WayHome.Return(game) is { } late) return late;
        var after = Calls(game);
        return after.SetEquals(before) ? null : $"a restart changes the main screen: {string.Join(", ", before.Except(after))} became {string.Join(", ", after.Except(before))}";
    }

    /// <summary>Each button that is there, whether it is open, and its mark.</summary>
    static HashSet<string> Calls(HeadlessGame game) =>
        [.. from bar in Bars
            from button in game.Object(bar).All<Button>(includeInactive: false)
            where button.Object.Name != Picnic
            select $"{bar}/{button.Object.Name}{(button.Interactable ? "" : " (shut)")}{MarkOf(button.Object)}"];

    static string MarkOf(SceneObject button) =>
        button.First<Dot>(includeInactive: false)?.Object.Child("mark") is { Active: true } mark
            ? $" ({mark.Child("face")!.Require<Image>().Sprite?.Name} {mark.Child("text")!.Require<Label>().Text})" : "";
}
