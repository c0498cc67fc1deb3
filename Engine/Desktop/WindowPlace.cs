namespace Hollix.Desktop;

using System.Globalization;
using SDL;
using static SDL.SDL3;

/// <summary>The window comes back as the player left it: its size, its place, and whether it filled the screen. It is always in sight.</summary>
sealed unsafe class WindowPlace
{
    const string Key = "WindowPlace";
    const SDL_WindowFlags Filling = SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;

    readonly bool isKnown;
    readonly SDL_WindowFlags filling;
    SDL_Rect place;
    SDL_WindowFlags filled;
    (int X, int Y)? aside;

    /// <summary>The size counts the first time.</summary>
    public WindowPlace(int width, int height)
    {
        place = new SDL_Rect { w = width, h = height };
        // Screens and window systems count no further than a short does.
        var kept = Preferences.Get(Key).Split(' ').Select(text => short.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0);
        if (kept.ToArray() is not [var x, var y, > 0 and var w, > 0 and var h, var state]) return;
        (isKnown, place, filling) = (true, new SDL_Rect { x = x, y = y, w = w, h = h }, (SDL_WindowFlags)state & Filling);
    }

    public SDL_Window* Open(string title, SDL_WindowFlags flags)
    {
        if (!isKnown) return SDL_CreateWindow(title, place.w, place.h, flags);
        var (at, wish) = (place, SDL_CreateProperties());
        if (filling != 0)
        {
            // Its place only says which screen it fills, and its size is for later.
            var screen = SDL_GetDisplayForRect(&at);
            SDL_Rect room;
            if (SDL_GetDisplayUsableBounds(screen, &room)) (place.w, place.h) = (Math.Min(at.w, room.w * 9 / 10), Math.Min(at.h, room.h * 9 / 10));
            at.x = at.y = (int)SDL_WINDOWPOS_CENTERED_DISPLAY(screen);
        }
        SDL_SetStringProperty(wish, SDL_PROP_WINDOW_CREATE_TITLE_STRING, title);
        SDL_SetNumberProperty(wish, SDL_PROP_WINDOW_CREATE_X_NUMBER, at.x);
        SDL_SetNumberProperty(wish, SDL_PROP_WINDOW_CREATE_Y_NUMBER, at.y);
        SDL_SetNumberProperty(wish, SDL_PROP_WINDOW_CREATE_WIDTH_NUMBER, place.w);
        SDL_SetNumberProperty(wish, SDL_PROP_WINDOW_CREATE_HEIGHT_NUMBER, place.h);
        SDL_SetNumberProperty(wish, SDL_PROP_WINDOW_CREATE_FLAGS_NUMBER, (long)(flags | (FillsLater ? 0 : filling)));
        var window = SDL_CreateWindowWithProperties(wish);
        SDL_DestroyProperties(wish);
        return window;
    }

    /// <summary>Some Wayland desktops end a program whose first picture is smaller than the screen that it is to fill.</summary>
    bool FillsLater => filling == SDL_WindowFlags.SDL_WINDOW_MAXIMIZED && SDL_GetCurrentVideoDriver() == "wayland";

    /// <summary>Once there was a picture.</summary>
    public void Fill(SDL_Window* window)
    {
        if (FillsLater) SDL_MaximizeWindow(window);
    }

    /// <summary>
    /// Some systems count windows in pixels also where these are tiny; there it opens larger. On a small screen it opens no
    /// larger than that.
    /// </summary>
    public void FitScreen(SDL_Window* window)
    {
        SDL_Rect room;
        if (filling != 0 || !SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &room)) return;
        // Windows neither makes room for the title bar nor keeps the window from lying behind the task bar. A frame's sides are invisible there.
        int top, left, bottom, right;
        if (SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right)) (room.y, room.h) = (room.y + top, room.h - top);
        var (width, height) = (place.w, place.h);
        var larger = isKnown ? 1 : SDL_GetWindowDisplayScale(window) / SDL_GetWindowPixelDensity(window);
        larger = Math.Max(1, Math.Min(larger, Math.Min(room.w * 0.9f / width, room.h * 0.9f / height)));
        var (x, y) = (place.x, place.y);
        if (!isKnown) SDL_GetWindowPosition(window, &x, &y);
        var isInSight = x >= room.x && y >= room.y && x + width <= room.x + room.w && y + height <= room.y + room.h;
        if (larger <= 1.01f && isInSight) return;
        (width, height) = (Math.Min((int)(width * larger), room.w), Math.Min((int)(height * larger), room.h));
        SDL_SetWindowSize(window, width, height);
        var (spareX, spareY) = (room.w - width, room.h - height);
        // What was left partly outside comes just far enough into sight.
        if (isKnown) SDL_SetWindowPosition(window, Math.Clamp(x, room.x, room.x + spareX), Math.Clamp(y, room.y, room.y + spareY));
        else SDL_SetWindowPosition(window, room.x + spareX / 2, room.y + spareY / 2);
        SDL_SyncWindow(window);
    }

    public void StepAside(SDL_Window* window)
    {
        const int step = 40;
        SDL_Rect room;
        if (!isKnown || filling != 0 || !SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &room)) return;
        int x, y;
        SDL_GetWindowPosition(window, &x, &y);
        if (!SDL_SetWindowPosition(window, Math.Min(x + step, room.x + room.w - place.w), Math.Min(y + step, room.y + room.h - place.h))) return;
        SDL_SyncWindow(window);
        SDL_GetWindowPosition(window, &x, &y);
        aside = (x, y);
    }

    /// <summary>The size of one that fills the screen is the one to go back to.</summary>
    public void See(SDL_Window* window)
    {
        var flags = SDL_GetWindowFlags(window);
        // One that lies in the task bar no longer says that it filled the screen.
        if ((flags & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0) return;
        filled = flags & Filling;
        if (filled != 0) return;
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        (place.w, place.h) = (width, height);
    }

    public void Keep(SDL_Window* window)
    {
        See(window);
        int x, y;
        SDL_GetWindowPosition(window, &x, &y);
        // Nobody chose that place, perhaps only the size.
        if ((x, y) == aside) (x, y) = (place.x, place.y);
        Preferences.Set(Key, string.Create(CultureInfo.InvariantCulture, $"{x} {y} {place.w} {place.h} {(int)filled}"));
    }
}
