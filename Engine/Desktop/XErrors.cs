namespace Hollix.Desktop;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

/// <summary>
/// Whenever the window moves, the window library asks X11 about the frame round it. When that has just gone, as it does while the game is
/// closed, the answer is an error, and by default an error ends the program at once: before the game is saved. So does the end of the desktop.
/// </summary>
static unsafe partial class XErrors
{
    /// <summary>Runs when the desktop has ended or has cut the game off. The program ends as soon as it returns.</summary>
    public static Action? Lost { get; set; }

    public static void Survive()
    {
        if (SDL_GetCurrentVideoDriver() != "x11") return;
        XSetErrorHandler(&Ignore);
        XSetIOErrorHandler(&Lose);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Ignore(nint display, nint error) => 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Lose(nint display)
    {
        Lost?.Invoke();
        return 0;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);
}
