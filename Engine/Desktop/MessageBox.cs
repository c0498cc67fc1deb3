namespace Hollix.Desktop;

using static SDL.SDL3;

/// <summary>A message of the system's own, for when the game has no window to say it in.</summary>
public static class MessageBox
{
    /// <summary>Returns when the player has read it; at once without a screen.</summary>
    public static unsafe void Show(string title, string text) =>
        // Some Linux desktops break no lines here, and two sentences are wider than a screen.
        SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text.Replace(". ", ".\n"), null);
}
