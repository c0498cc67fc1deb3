namespace Hollix.Desktop;

using static SDL.SDL3;

/// <summary>Opens addresses outside the game.</summary>
public static class SystemBrowser
{
    public static void Open(Uri address)
    {
        if (!SDL_OpenURL(address.AbsoluteUri)) Log.Warning($"[SystemBrowser] No browser could be started: {SDL_GetError()}");
    }
}
