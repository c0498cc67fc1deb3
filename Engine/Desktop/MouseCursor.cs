namespace Hollix.Desktop;

using SDL;
using static SDL.SDL3;

/// <summary>Shows the system's own cursor for what the mouse is over.</summary>
sealed unsafe class MouseCursor : IDisposable
{
    readonly Dictionary<CursorShape, nint> made = [];
    CursorShape shown;

    public void Follow()
    {
        var wanted = Cursor.Shape;
        if (wanted == shown) return;
        shown = wanted;
        if (!made.TryGetValue(wanted, out var cursor))
            made[wanted] = cursor = (nint)SDL_CreateSystemCursor(wanted switch
            {
                CursorShape.Hand => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
                CursorShape.Text => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
                _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
            });
        SDL_SetCursor((SDL_Cursor*)cursor);
    }

    public void Dispose()
    {
        foreach (var cursor in made.Values) SDL_DestroyCursor((SDL_Cursor*)cursor);
    }
}
