namespace CopperKettle.Trying;

using Hollix;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSInventory;
using NSMapCharacter.View;
using NSQuillet;
using NSRack;
using Quillet.View;

/// <summary>Goes back to the shop, and looks whether everything there still answers.</summary>
public static class WayHome
{
    /// <summary>A wheel turns for eleven seconds, and whatever ticks beside it looks like an answer to each Escape.</summary>
    const int MostEscapes = 8;
    const int LongestStory = 400, LongestFeast = 8;

    public static readonly Move Check = new("Assert.Null(WayHome.Go(game));", Go);

    public static bool IsThere(HeadlessGame game) => Keys.TopWindow == null && game.IsShown("BottomMenu");

    public static string? Go(HeadlessGame game) => Return(game) ?? Books(game) ?? Menus(game) ?? Bubbles(game);

    /// <summary>Stories are read and news is taken; all else is closed by Escape.</summary>
    public static string? Return(HeadlessGame game)
    {
        for (var escapes = 0; ; game.Run(0.8))
        {
            game.Until(() => !QuilletController.Instance.IsLoadingStory, "the story");
            if (game.IsShown("StoryScreen"))
            {
                if (Read(game) is { } endless) return endless;
            }
            else if (game.IsShown("infoPanel/turn")) game.Press(Key.Enter);
            else if (IsThere(game)) return null;
            else if (PopupController.Instance.WindowsCount == 0 && ++escapes > MostEscapes) return $"the way home is too long: {(Keys.TopWindow as Component)?.Object.Path}";
            else if (!Closes(game)) return $"Escape does nothing: {(Keys.TopWindow as Component)?.Object.Path}";
        }
    }

    /// <summary>What is being celebrated can't be closed at once.</summary>
    static bool Closes(HeadlessGame game)
    {
        var (window, before) = (Keys.TopWindow, game.Text());
        for (var i = 0; i < LongestFeast && Keys.TopWindow == window && game.Text() == before; i++)
        {
            game.Press(Key.Escape);
            game.Run(1);
        }
        return Keys.TopWindow != window || game.Text() != before;
    }

    /// <summary>A story to its end, with the first answer to every question; says when it has none.</summary>
    public static string? Read(HeadlessGame game)
    {
        for (var i = 0; i < LongestStory; i++)
        {
            if (!game.IsShown("StoryScreen")) return null;
            if (game.IsShown("StoryScreen/log")) game.Press(Key.Escape);
            else if (Scenes.All<ChoiceButton>().FirstOrDefault(choice => choice.Object.Active) is { } answer) game.TapAt(answer.Rect.Middle());
            else game.Press(Key.Space);
            game.Run(0.5);
        }
        return $"a story doesn't end: {game.Text("StoryScreen").ReplaceLineEndings(" ")}";
    }

    /// <summary>What counters and racks show is what the player has.</summary>
    static string? Books(HeadlessGame game)
    {
        game.Run(6);
        foreach (var (view, currency) in ((string, string)[])[("CrystalView/amountText", Crystal.Id), ("GoldView/smoothLerpText", Gold.Id)])
        {
            var (shown, held) = (game.Text(view), CurrenciesController.Instance.GetValue(currency));
            if (held < 10_000 && new string([.. shown.Where(char.IsDigit)]) != $"{held}") return $"a counter is wrong: {view} says {shown} instead of {held}";
        }
        var store = InventoryController.Instance.CraftedItems;
        return RackController.Instance.Racks.ItemsOnRacks.GroupBy(item => item).FirstOrDefault(shown => shown.Count() > store.Count(shown.Key)) is { } more
            ? $"racks show what isn't there: {more.Count()} {more.Key.GetID()} instead of {store.Count(more.Key)}" : null;
    }

    static string? Menus(HeadlessGame game)
    {
        foreach (var bar in ComingBack.Bars)
            foreach (var button in game.Object(bar).All<Button>(includeInactive: false).Where(button => button.CanPress).ToArray())
            {
                // News comes when it likes.
                if (Return(game) is { } late) return late;
                if (!button.IsAlive || !button.CanPress) continue;
                if (!GameTestBot.IsReached(button.Object)) return $"it is covered: {button.Object.Path} by {Pointer.At(HeadlessGame.PlaceOf(button.Object))?.Path}";
                if (Press(game, button) is { } wrong) return wrong;
            }
        return null;
    }

    static string? Bubbles(HeadlessGame game)
    {
        foreach (var bubble in Scenes.All<MapCharacterBubble>().Select(bubble => bubble.GetBuyButton()).ToArray())
        {
            // Whoever walks by may be missed once.
            if (CanPress() && Press(game, bubble) != null && CanPress() && Press(game, bubble) is { } wrong) return wrong;

            bool CanPress() => bubble.IsAlive && bubble.CanPress && GameTestBot.IsReached(bubble.Object);
        }
        return null;
    }

    static string? Press(HeadlessGame game, Button button)
    {
        var name = button.Object.Path;
        game.TapAt(HeadlessGame.PlaceOf(button.Object));
        game.Run(1);
        if (IsThere(game) && !QuilletController.Instance.IsLoadingStory && !game.IsShown("StoryScreen")) return $"it doesn't answer: {name}";
        return Return(game);
    }
}
