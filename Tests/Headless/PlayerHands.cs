namespace CopperKettle.Tests;

public static class PlayerHands
{
    /// <summary>Reads on to the end of whatever is being told, with the first answer to every question.</summary>
    public static void SkipStory(this HeadlessGame game)
    {
        game.Run(0.5);
        game.Until(() => !NSQuillet.QuilletController.Instance.IsLoadingStory, "the story");
        if (WayHome.Read(game) is { } endless) throw new InvalidOperationException(endless);
        game.Run(0.5);
    }

    /// <summary>What the player has just been given is looked at.</summary>
    public static void TakeItems(this HeadlessGame game)
    {
        for (game.Run(0.5); game.IsShown("ItemsReceived/content"); game.Run(0.5)) game.Press(Key.Escape);
    }

    /// <summary>News of all kinds is read and closed.</summary>
    public static void CloseWindows(this HeadlessGame game)
    {
        // News may still wait for its moment.
        for (var i = 0; Keys.TopWindow != null || PopupController.Instance.WindowsCount > 0; i++)
        {
            if (i == 40) throw new InvalidOperationException($"'{(Keys.TopWindow as Component)?.Object.Path}' can't be closed.");
            if (Keys.TopWindow != null) game.Press(Key.Escape);
            game.Run(0.2);
        }
    }

    /// <summary>The same, but a panel stays open.</summary>
    public static void CloseWindowsOver(this HeadlessGame game, string panel)
    {
        while (Keys.TopWindow is Component window && !window.Object.Path.Contains(panel))
        {
            game.Press(Key.Escape);
            game.Run(0.3);
        }
    }
}
