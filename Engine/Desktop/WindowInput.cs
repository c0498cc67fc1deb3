namespace Hollix.Desktop;

using System.Numerics;
using SDL;
using static SDL.SDL3;

/// <summary>Passes on what mouse, fingers and keyboard do. The window counts y downwards, the game upwards.</summary>
sealed unsafe class WindowInput(nint window)
{
    static readonly Dictionary<SDL_Scancode, Key> keys = new()
    {
        [SDL_Scancode.SDL_SCANCODE_RETURN] = Key.Enter,
        [SDL_Scancode.SDL_SCANCODE_KP_ENTER] = Key.Enter,
        [SDL_Scancode.SDL_SCANCODE_ESCAPE] = Key.Escape,
        [SDL_Scancode.SDL_SCANCODE_TAB] = Key.Tab,
        [SDL_Scancode.SDL_SCANCODE_SPACE] = Key.Space,
        [SDL_Scancode.SDL_SCANCODE_BACKSPACE] = Key.Backspace,
        [SDL_Scancode.SDL_SCANCODE_DELETE] = Key.Delete,
        [SDL_Scancode.SDL_SCANCODE_LEFT] = Key.Left,
        [SDL_Scancode.SDL_SCANCODE_RIGHT] = Key.Right,
        [SDL_Scancode.SDL_SCANCODE_UP] = Key.Up,
        [SDL_Scancode.SDL_SCANCODE_DOWN] = Key.Down,
        [SDL_Scancode.SDL_SCANCODE_HOME] = Key.Home,
        [SDL_Scancode.SDL_SCANCODE_END] = Key.End,
        [SDL_Scancode.SDL_SCANCODE_PAGEUP] = Key.PageUp,
        [SDL_Scancode.SDL_SCANCODE_PAGEDOWN] = Key.PageDown,
        [SDL_Scancode.SDL_SCANCODE_F11] = Key.F11,
    };

    /// <summary>Letters go by what is printed on the key, not by its place.</summary>
    static readonly Dictionary<SDL_Keycode, Key> letters = new()
    {
        [SDL_Keycode.SDLK_A] = Key.A,
        [SDL_Keycode.SDLK_C] = Key.C,
        [SDL_Keycode.SDLK_D] = Key.D,
        [SDL_Keycode.SDLK_S] = Key.S,
        [SDL_Keycode.SDLK_V] = Key.V,
        [SDL_Keycode.SDLK_W] = Key.W,
        [SDL_Keycode.SDLK_X] = Key.X,
        [SDL_Keycode.SDLK_Z] = Key.Z,
    };

    /// <summary>Faster than anybody can answer to something new.</summary>
    const ulong DoubleClickNanoseconds = 300_000_000;
    const float DoubleClickReach = 6, DoubleTapReach = 24;

    readonly Dictionary<ulong, int> fingers = [];
    (ulong Time, Vector2 Place) lastPress;
    (ulong Since, ulong Until) busy;
    bool hasClicked;

    public WindowInput(SDL_Window* window) : this((nint)window) { }

    float Density => SDL_GetWindowPixelDensity((SDL_Window*)window);

    Vector2 Place(float x, float y) => new(x * Density, Screen.Height - y * Density);

    public static bool IsFullScreenKey(in SDL_KeyboardEvent e) =>
        !e.repeat && (e.scancode == SDL_Scancode.SDL_SCANCODE_F11
            || (e.scancode == SDL_Scancode.SDL_SCANCODE_RETURN && (e.mod & SDL_Keymod.SDL_KMOD_ALT) != 0));

    /// <summary>
    /// While a slow frame lasts nobody sees anything new, and X11 tells the time at which a press is fetched. So what was pressed
    /// meanwhile counts as pressed when the frame began.
    /// </summary>
    public void WasBusy(ulong since)
    {
        SDL_PumpEvents();
        busy = (since, SDL_GetTicksNS());
        // What a click opened is seen only now.
        if (hasClicked) lastPress.Time += busy.Until - since;
        hasClicked = false;
    }

    public void Handle(in SDL_Event e)
    {
        switch (e.Type)
        {
            // Fingers come as themselves; the mouse made from them would count twice.
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when e.motion.which != SDL_TOUCH_MOUSEID:
                Pointer.Move(Place(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT && e.button.which != SDL_TOUCH_MOUSEID:
                Pointer.Press(Place(e.button.x, e.button.y), isSecond: IsSecond(e.button.timestamp, new(e.button.x, e.button.y), DoubleClickReach));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT && e.button.which != SDL_TOUCH_MOUSEID:
                Pointer.Release(Place(e.button.x, e.button.y));
                hasClicked = true;
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Pointer.Scroll(Place(e.wheel.mouse_x, e.wheel.mouse_y), new Vector2(e.wheel.x, e.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                Pointer.Press(Touch(e.tfinger), FingerOf(e.tfinger), IsSecond(e.tfinger.timestamp, Touch(e.tfinger) / Density, DoubleTapReach));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Pointer.Move(Touch(e.tfinger), FingerOf(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                Pointer.Leave();
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Pointer.Cancel(FingerOf(e.tfinger));
                fingers.Remove((ulong)e.tfinger.fingerID);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                Pointer.Release(Touch(e.tfinger), FingerOf(e.tfinger));
                hasClicked = true;
                fingers.Remove((ulong)e.tfinger.fingerID);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                Keys.Press(KeyOf(e.key), ModifiersOf(e.key.mod));
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                Keys.Release(KeyOf(e.key));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                if (e.text.GetText() is { Length: > 0 } text) Keys.Type(text);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Keys.Compose(e.edit.GetText() ?? "");
                break;
        }
    }

    bool IsSecond(ulong time, Vector2 place, float reach)
    {
        if (time > busy.Since && time <= busy.Until) time = busy.Since;
        var last = lastPress;
        lastPress = (time, place);
        return time < last.Time + DoubleClickNanoseconds && Vector2.Distance(place, last.Place) < reach;
    }

    static Vector2 Touch(in SDL_TouchFingerEvent e) => new(e.x * Screen.Width, (1 - e.y) * Screen.Height);

    int FingerOf(in SDL_TouchFingerEvent e)
    {
        var id = (ulong)e.fingerID;
        if (fingers.TryGetValue(id, out var number)) return number;
        for (number = 1; fingers.ContainsValue(number);) number++;
        return fingers[id] = number;
    }

    static Key KeyOf(in SDL_KeyboardEvent e) => keys.TryGetValue(e.scancode, out var key) ? key : letters.GetValueOrDefault(e.key);

    static KeyModifiers ModifiersOf(SDL_Keymod mod) =>
        ((mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0 ? KeyModifiers.Shift : 0)
        | ((mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0 ? KeyModifiers.Control : 0)
        | ((mod & SDL_Keymod.SDL_KMOD_ALT) != 0 ? KeyModifiers.Alt : 0);
}
