namespace Hollix.Desktop;

using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>What Windows tells the window, and the window library doesn't pass on.</summary>
static unsafe partial class WindowMessages
{
    const int Listener = -4, EndSession = 0x16, Timer = 0x113;

    static nint library;
    static Action? ended, held;

    /// <param name="ended">Runs before Windows shuts down or restarts. The program ends as soon as it returns.</param>
    /// <param name="held">Runs again and again while the player drags the window or its frame: Windows keeps the loop waiting until she lets go.</param>
    public static void Hear(SDL_Window* window, Action ended, Action held)
    {
        if (!OperatingSystem.IsWindows()) return;
        (WindowMessages.ended, WindowMessages.held) = (ended, held);
        var own = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);
        library = SetWindowLongPtrW(own, Listener, &Hear);
    }

    [UnmanagedCallersOnly]
    static nint Hear(nint window, uint message, nint first, nint second)
    {
        // With 0 Windows stays after all: another program had something against it.
        if (message == EndSession && first != 0)
        {
            ended?.Invoke();
            Environment.Exit(0);
        }
        // The window library sets a timer only for as long as the window is held.
        if (message == Timer) held?.Invoke();
        return CallWindowProcW(library, window, message, first, second);
    }

    [LibraryImport("user32")]
    private static partial nint SetWindowLongPtrW(nint window, int what, delegate* unmanaged<nint, uint, nint, nint, nint> listener);

    [LibraryImport("user32")]
    private static partial nint CallWindowProcW(nint listener, nint window, uint message, nint first, nint second);
}
