namespace Quillet.View;

/// <summary>
/// The whole screen of a story. A click, Enter or the space bar finishes what is being written, and then goes on; held, they skip.
/// Scrolling back opens the log.
/// </summary>
public sealed class StoryScreen : Component, IPointerPress, IPointerClick, IPointerScroll, IKeyWindow
{
    const float HoldSeconds = 0.6f;
    const string CloseButton = "CloseBtn";

    [Authored] Stage stage;
    [Authored] TextBox textBox;
    [Authored] ChoiceMenu choices;
    [Authored] LogWindow log;
    [Authored] Graphic skipIcon;
    [Authored] Button skipButton;
    [Authored] SceneObject effects, screens, buttons;
    /// <summary>Heard when another place comes, like a page that is turned.</summary>
    [Authored] string pageSound = "";
    Story? story;
    float heldFor;
    bool isPressed, skipsWhileHeld;

    public Stage Stage => stage;
    public TextBox TextBox => textBox;
    public ChoiceMenu Choices => choices;
    public SceneObject Effects => effects;
    /// <summary>Beside the screen: the last notes are heard when it is hidden already.</summary>
    public SceneObject Sound { get; private set; } = null!;
    public string PageSound => pageSound;

    internal void Begin(Story told)
    {
        story = told;
        Sound = new SceneObject("StorySound", Object.Parent, rect: true);
        textBox.Begin(told);
        choices.Begin(told);
        log.Begin(told);
    }

    protected override void WhenEnabled()
    {
        Keys.Open(this);
        Keys.Unused += PressKey;
    }

    protected override void WhenDisabled()
    {
        Keys.Close(this);
        Keys.Unused -= PressKey;
        isPressed = false;
    }

    protected override void WhenResized()
    {
        textBox.Fit(Rect.Size.X);
        choices.Stand();
    }

    // ---- the reader

    void IPointerPress.PointerPressed(PointerEvent e) => isPressed = true;
    void IPointerPress.PointerReleased(PointerEvent e) => isPressed = false;
    void IPointerClick.PointerClicked(PointerEvent e) => GoOn();
    /// <summary>Nothing is read behind the log.</summary>
    bool IPointerClick.TakesClicks => !log.Object.ActiveSelf;

    /// <summary>Only what lies over the story can be left.</summary>
    void IKeyWindow.CancelKey()
    {
        if (screens.Find(CloseButton)?.Get<Button>() is { } close) close.Click();
        else skipButton.Refuse();
    }

    void IKeyWindow.ConfirmKey() => GoOn();

    bool PressKey(Key key)
    {
        if (key == Key.Space) GoOn();
        else if (key == Key.PageUp) OnTapLog();
        // From one answer to the next they lead by themselves.
        else if (key is Key.Up or Key.Down && choices.IsOpen && !log.Object.ActiveSelf && Focus.Current == null) choices.Reach();
        else return false;
        return true;
    }

    /// <summary>Who scrolls back wants to read again.</summary>
    void IPointerScroll.Scrolled(PointerEvent e)
    {
        if (e.Wheel.Y > 0) OnTapLog();
    }

    void GoOn()
    {
        // The release that ends skipping is no wish to read on.
        if (skipsWhileHeld || log.Object.ActiveSelf) return;
        if (choices.IsOpen) choices.Reach();
        else story?.Player.Tap();
    }

    /// <summary>Nothing is skipped behind it.</summary>
    void OnTapLog()
    {
        SetSkipping(false);
        log.Object.SetActive(true);
    }

    void OnTapSkip()
    {
        // The second half of a double click takes nothing back.
        Pointer.Renewed(skipButton.Object);
        if (!choices.IsOpen)
        {
            SetSkipping(!story!.Player.IsSkipping);
            return;
        }
        skipButton.Refuse();
        // That is what is wanted first.
        choices.Reach();
    }

    void SetSkipping(bool skips)
    {
        if (story?.Player is not { IsPlaying: true } player) return;
        player.IsSkipping = skips;
        skipIcon.Color = skips ? Theme.Current.Colour("gold") : Color.White;
    }

    protected override void EachFrame()
    {
        if (story?.Player is not { } player) return;
        var isHeld = (isPressed || Keys.IsDown(Key.Space) || Keys.IsDown(Key.Enter)) && !choices.IsOpen && !log.Object.ActiveSelf;
        heldFor = isHeld ? heldFor + FrameTime.UnscaledDelta : 0;
        if (heldFor >= HoldSeconds != skipsWhileHeld)
        {
            skipsWhileHeld = !skipsWhileHeld;
            SetSkipping(skipsWhileHeld);
        }
        // A question is always the reader's.
        if (choices.IsOpen && player.IsSkipping) SetSkipping(false);
    }

    // ---- what scripts ask for

    /// <summary>The interface of a template, made when it is first shown. It has the place of the buttons.</summary>
    public void ShowScreen(string name, bool visible)
    {
        if (screens.Child(name) is { } known) known.SetActive(visible);
        else if (visible) Templates.Create(name, screens).Name = name;
        buttons.SetActive(!screens.Children.Any(screen => screen.ActiveSelf));
    }

    internal void Clear()
    {
        stage.Clear();
        textBox.Hide();
        choices.Close();
        log.Object.SetActive(false);
        skipIcon.Color = Color.White;
        foreach (var screen in screens.Children.ToArray()) screen.Destroy();
        buttons.SetActive(true);
    }
}
