namespace Hollix.Desktop;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>Under X11 another program can destroy the game's window, and the window library says nothing.</summary>
static unsafe class XWindow
{
    const int DestroyNotify = 17;

    static nint own;

    /// <summary>Nobody can see or close the game any more.</summary>
    public static bool IsGone { get; private set; }

    public static void Watch(SDL_Window* window)
    {
        own = (nint)SDL_GetNumberProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        IsGone = false;
        if (own != 0) SDL_SetX11EventHook(&Hear, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Hear(nint data, nint e)
    {
        var told = (Event*)e;
        if (told->Type == DestroyNotify && told->Window == own) IsGone = true;
        return true;
    }

    [StructLayout(LayoutKind.Sequential)]
    readonly struct Event
    {
        public readonly int Type;
        readonly nint serial;
        readonly int isSent;
        readonly nint display, listener;
        public readonly nint Window;
    }
}
