/*
 * Types keys into windows and loose buttons and checks which control or handler gets them. Make
 * and Window build the controls, and their clicks go into the shared list heard together with the
 * keys that nobody took, so one list shows who answered and in what order. Windows start hidden
 * and join in when a test activates them. Type sends the keys and then runs a frame.
 */
namespace Hollix.Tests;

public sealed class KeyTests : ScreenTest
{
    readonly List<string> heard = [];

    public KeyTests()
    {
        Kit.Use();
        // Returning true takes the key. Handlers added later are asked first, so this one hears
        // just what a test's own handlers decline.
        Keys.Unused += key =>
        {
            heard.Add($"unused {key}");
            return true;
        };
    }

    Button Make(string name, SceneObject parent, float left, float top, string style = "quiet")
    {
        var button = Picture(name, parent, left, top, 80, 40).Add<Button>();
        button.Look = Theme.Current.Buttons[style].Look;
        button.Clicked += () => heard.Add(name);
        return button;
    }

    /// <summary>
    /// The keys share one frame, so each has to meet the state that the one before it left behind,
    /// such as a window that has just closed.
    /// </summary>
    void Type(params Key[] keys)
    {
        foreach (var key in keys)
        {
            Keys.Press(key);
            Keys.Release(key);
        }
        Run();
    }

    SceneObject Window(string name)
    {
        var window = Picture(name, Canvas, 100, 100, 400, 300);
        window.SetActive(false);
        var close = Make(name + " close", window, 300, 0);
        // Make has already added the handler that notes the name, so the click is heard before the
        // window hides.
        close.Clicked += () => window.SetActive(false);
        // With Asks set, Enter goes to this button, the one in the primary style. It doesn't close
        // the window, so a test can press Enter and still use Escape afterwards.
        Make(name + " ok", window, 100, 200, "primary");
        var keys = window.Add<KeyWindow>();
        (keys.CloseButton, keys.Asks) = (close, true);
        return window;
    }

    [Fact]
    public void Escape_closes_and_Enter_confirms_the_top_window_only()
    {
        var (a, b) = (Window("a"), Window("b"));
        a.SetActive(true);
        b.SetActive(true);
        Type(Key.Enter, Key.Escape, Key.Escape, Key.Escape);
        Assert.Equal(["b ok", "b close", "a close", "unused Escape"], heard);

        heard.Clear();
        a.SetActive(true);
        b.SetActive(true);
        // The key goes down nine times without being let go, as when it is held. That closes one
        // window and leaves the one beneath open.
        for (var i = 0; i < 9; i++) Keys.Press(Key.Escape);
        Run();
        Assert.Equal(["b close"], heard);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_window_that_opens_behind_another_one_waits_for_its_keys(bool isOnOwnCanvas)
    {
        var (behind, front) = (Window("behind"), Window("front"));
        if (isOnOwnCanvas)
        {
            var floating = new SceneObject("floating", rect: true);
            // The lower order puts this canvas behind the main one, although its window opens
            // last.
            floating.Add<ScreenCanvas>().Order = -1;
            Scenes.Persistent.Add(floating);
            behind.SetParent(floating);
        }
        front.SetActive(true);
        var typedInto = Make("typed into", front, 0, 0);
        // The focus has to survive the opening of the window behind. Enter still goes to the front
        // window's ok and not to the focused button.
        Focus.Set(typedInto);
        behind.SetActive(true);
        Assert.Equal(typedInto, Focus.Current);
        Type(Key.Enter, Key.Escape, Key.Enter, Key.Escape);
        Assert.Equal(["front ok", "front close", "behind ok", "behind close"], heard);
    }

    [Fact]
    public void A_key_that_no_window_wants_has_one_taker_the_newest_first()
    {
        Keys.Unused += key => Take("shop", key == Key.Escape);
        Keys.Unused += key => Take("bar", key == Key.Enter);
        Type(Key.Enter, Key.Escape);
        // Enter is taken by "bar" at once. Escape is declined by "bar" and taken by "shop", so the
        // handler from the constructor hears neither.
        Assert.Equal(["bar", "bar", "shop"], heard);

        bool Take(string name, bool takes)
        {
            heard.Add(name);
            return takes;
        }
    }

    [Fact]
    public void Enter_presses_nothing_where_nothing_is_asked()
    {
        var panel = Window("panel");
        panel.Require<KeyWindow>().Asks = false;
        panel.SetActive(true);
        Type(Key.Enter);
        Assert.Empty(heard);
    }

    [Fact]
    public void Tab_reaches_the_scene_before_what_floats_over_every_scene()
    {
        var floating = new SceneObject("floating", rect: true);
        floating.Add<ScreenCanvas>().Order = 9;
        Scenes.Persistent.Add(floating);
        // This button is made first and floats above, yet Tab must come to "start" before it.
        Make("account", floating, 0, 0);
        Make("start", Canvas, 100, 100);
        Type(Key.Tab, Key.Enter, Key.Tab, Key.Enter);
        Assert.Equal(["start", "account"], heard);
    }

    [Fact]
    public void Enter_does_what_is_offered_and_Tab_goes_there_first()
    {
        Make("first", Canvas, 0, 0);
        var start = Make("start", Canvas, 100, 100);
        Focus.Offer(start);
        Tap(Picture("wall", Canvas, 400, 400));
        Type(Key.Enter, Key.Tab, Key.Enter, Key.Tab, Key.Enter);
        // The first Enter goes to the offered button with no Tab before it, and the tap on the
        // bare wall doesn't undo the offer. Tab then lands on that same button, and the next one
        // on "first".
        Assert.Equal(["start", "start", "first"], heard);
    }

    [Fact]
    public void Tab_and_arrows_walk_through_what_can_be_used()
    {
        Make("behind", Canvas, 0, 0);
        var window = Window("w");
        window.SetActive(true);
        // A button as large as the window that Tab and the arrows pass over; so are the locked one
        // and the one behind the window.
        Picture("ground", window, 0, 0, 400, 300).Add<Button>();
        Make("left", window, 0, 100);
        var locked = Make("locked", window, 100, 100);
        locked.Interactable = false;
        Make("right", window, 200, 105);
        string? Here() => Focus.Current?.Object.Name;
        Type(Key.Tab);
        Assert.Equal("w ok", Here());
        Type(Key.Tab, Key.Tab, Key.Space, Key.Tab);
        // From ok, Tab goes to "left" and "right" in the order of the children, Space clicks
        // "right", and the last Tab wraps round to close.
        Assert.Equal(("w close", "right"), (Here(), heard[^1]));
        Type(Key.Down);
        Assert.Equal("right", Here());
        Type(Key.Left);
        Assert.Equal("left", Here());
        Type(Key.Down, Key.Enter);
        Assert.Equal("w ok", heard[^1]);
        var ring = Scenes.Persistent.Roots.Single().Children.Single();
        // The ring stands out 8 on each side of the 80 by 40 button, which makes 96 by 56.
        Assert.Equal((true, 96f, 56f), (ring.Active, ring.Rect.Size.X, ring.Rect.Size.Y));
        window.SetActive(false);
        Run();
        Assert.Equal((null, false), (Here(), ring.Active));
    }

    [Fact]
    public void A_key_takes_one_step_with_a_button_that_can_be_held()
    {
        var steps = 0;
        Make("plus", Canvas, 0, 0).Object.Add<Hold>().Repeated += () => steps++;
        Type(Key.Tab, Key.Enter);
        Run(1);
        Assert.Equal(1, steps);
    }

    [Fact]
    public void A_step_past_the_end_does_not_confirm_the_window()
    {
        var window = Window("w");
        window.SetActive(true);
        var plus = Make("plus", window, 0, 100);
        // The button switches itself off when clicked, like a plus at its upper limit. The next
        // Enter must not fall through to the window's ok.
        plus.Clicked += () => plus.Interactable = false;
        // After Reach, Enter presses the button itself; after Set, as used further up, Enter goes
        // to the window.
        Focus.Reach(plus);
        Type(Key.Enter, Key.Enter, Key.Space);
        Assert.Equal(["plus"], heard);
    }

    sealed class Ear : Component, IFocusChange
    {
        /// <summary>
        /// Has to be set before the focus first changes, since both methods write to it.
        /// </summary>
        public List<string> Heard = null!;
        public void FocusGained() => Heard.Add($"{Object.Name} gained");
        public void FocusLost() => Heard.Add($"{Object.Name} lost");
    }

    [Fact]
    public void The_last_pressed_control_has_the_focus_but_Enter_is_for_the_window()
    {
        var window = Window("w");
        window.SetActive(true);
        var (plus, minus) = (Make("plus", window, 0, 100), Make("minus", window, 100, 100));
        foreach (var button in new[] { plus, minus }) button.Object.Add<Ear>().Heard = heard;
        Tap(plus.Object);
        Type(Key.Enter);
        Tap(minus.Object);
        Tap(window);
        // Focus comes with the press, so "gained" precedes the click. Enter goes to ok without
        // taking the focus from plus, and a tap on the bare window takes it away from minus.
        Assert.Equal(["plus gained", "plus", "w ok", "plus lost", "minus gained", "minus", "minus lost"], heard);
    }

    [Fact]
    public void What_is_closed_to_the_pointer_is_closed_to_the_keyboard()
    {
        var window = Window("w");
        window.SetActive(true);
        Receivers.Block(Receivers.MainUi, this);
        Type(Key.Tab, Key.Enter, Key.Escape);
        // Blocked keys don't vanish: Enter and Escape go on to the handlers for unused keys. Tab
        // finds nothing to focus and isn't reported.
        Assert.Equal(["unused Enter", "unused Escape"], heard);
        Assert.Null(Focus.Current);
    }
}
