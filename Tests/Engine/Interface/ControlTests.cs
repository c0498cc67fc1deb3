/*
 * Drives buttons, sliders, toggles, holds and dragged things with a simulated pointer and checks
 * what they show and which events they raise. Make builds the button that most tests start from
 * and writes its events into the shared list heard, whose order the tests compare. Tests move or
 * press the pointer, run frames so that the controls can react and fade, then read sprites,
 * brightness, colours or heard. The theme must be in use before a button is made, because Make
 * takes its look from it.
 */
namespace Hollix.Tests;

using System.Numerics;

public sealed class ControlTests : ScreenTest
{
    readonly List<string> heard = [];

    public ControlTests() => Kit.Use();

    /// <summary>
    /// The icon's opacity of 0.8 and the caption's black are chosen so that tests can tell a colour
    /// that was put back from a plain white or opaque default.
    /// </summary>
    Button Make(string style = "primary", SceneObject? parent = null)
    {
        var made = Picture("button", parent ?? Canvas, width: 240, height: 64);
        var button = made.Add<Button>();
        (button.Look, button.Target) = (Theme.Current.Buttons[style].Look, made.Require<Image>());
        var icon = Picture("icon", made, width: 40, height: 40);
        icon.Require<Image>().Color = Color.White.WithAlpha(0.8f);
        var caption = Box("caption", made, left: 60);
        caption.Add<Label>().Color = Color.Black;
        // The parts lie over the button's face, so they let the pointer through to it.
        foreach (var part in new Graphic[] { icon.Require<Image>(), caption.Require<Label>() }) part.CatchesPointer = false;
        button.Clicked += () => heard.Add("clicked");
        button.Pressed += () => heard.Add("pressed");
        button.Released += () => heard.Add("released");
        return button;
    }

    static string? Frame(Button button) => ((Image)button.Target!).Sprite?.Name;

    [Fact]
    public void A_button_shows_its_states()
    {
        var button = Make();
        var (icon, caption) = (button.Object.Child("icon")!, button.Object.Child("caption")!);
        Color Colour(SceneObject part) => part.Require<Graphic>().ShownColor;
        var place = icon.Rect.Middle();
        Assert.Equal("button-primary", Frame(button));

        Pointer.Move(button.Rect.Middle());
        Run(0.2);
        Assert.Equal(0.06f, ((Image)button.Target!).Brightness);
        Press(button.Object);
        // The pressed look moves the content down by 4, and Y grows upwards, so the expected
        // middle is 4 lower. Disabling while still pressed has to bring it back to place.
        Assert.Equal(("button-primary-pressed", place - new Vector2(0, 4)), (Frame(button), icon.Rect.Middle()));
        button.Interactable = false;
        Assert.Equal(("button-primary-disabled", place), (Frame(button), icon.Rect.Middle()));
        // The icon's own opacity counts: 0.8 times 0.45 is 0.36. The black caption turns into
        // 5F4B49, so its colour is replaced and not multiplied, which would leave it black.
        Assert.Equal((0.36f, "5F4B49"), (MathF.Round(Colour(icon).A, 4), Colour(caption).ToHex()));

        // A copy of a disabled button comes back to the colours that the first one had.
        var copy = button.Object.Copy(Canvas);
        // A colour set while the button is disabled is kept for later: the caption goes on showing
        // the disabled colour and turns red when the button can be used again. The copy was made
        // before this, so it goes back to black.
        caption.Require<Label>().Color = new Color(1, 0, 0);
        Assert.Equal("5F4B49", Colour(caption).ToHex());
        foreach (var one in new[] { button, copy.Require<Button>() }) one.Interactable = true;
        Assert.Equal((0.8f, new Color(1, 0, 0)), (Colour(icon).A, Colour(caption)));
        Assert.Equal((0.8f, Color.Black), (Colour(copy.Child("icon")!).A, Colour(copy.Child("caption")!)));
    }

    [Theory]
    [InlineData(0), InlineData(1), InlineData(8)]
    public void A_button_that_comes_back_under_a_pointer_lights_up(int frames)
    {
        var button = Make();
        Pointer.Move(button.Rect.Middle());
        Run(0.2);
        button.Object.SetActive(false);
        // With 0 the button goes off and on within one frame. The pointer doesn't move again, so
        // the button has to find it there without a new move.
        for (var i = 0; i < frames; i++) Run();
        button.Object.SetActive(true);
        Run(0.3);
        Assert.Equal(0.06f, ((Image)button.Target!).Brightness);
    }

    [Fact]
    public void A_face_that_was_given_another_picture_keeps_it_whatever_is_done_to_the_button()
    {
        var button = Make();
        // Takes the button through hover, press and release, then moves the pointer off it, so
        // that each change of state has a chance to replace the picture.
        void Touch()
        {
            Pointer.Move(button.Rect.Middle());
            Press(button.Object);
            Pointer.Release(button.Rect.Middle());
            Pointer.Move(new Vector2(1, 1));
            Run();
        }
        ((Image)button.Target!).Sprite = Sprites.Find("focus-ring");
        Touch();
        button.Interactable = false;
        Touch();
        Assert.Equal("focus-ring", Frame(button));
        ((Image)button.Target!).Sprite = Sprites.Find("button-primary");
        // This picture belongs to the button's look, so the button takes charge of its face again.
        // It is still disabled, hence the disabled frame and not the primary one.
        Touch();
        Assert.Equal("button-primary-disabled", Frame(button));
    }

    [Fact]
    public void A_button_without_a_face_lights_up_the_picture_that_is_seen_in_it()
    {
        // No Target is set and the button's own image is clear, so the light falls on the first
        // child picture that can be seen. Once that one is hidden, the second takes over and the
        // first goes back to 0.
        var button = Box("button", Canvas, width: 240, height: 64).Add<Button>();
        button.Object.Add<Image>().Color = Color.Clear;
        var (first, second) = (Picture("first", button.Object), Picture("second", button.Object));
        foreach (var picture in new[] { first, second }) picture.Require<Image>().Sprite = Sprites.Find("button-primary");
        float Light(SceneObject picture) => picture.Require<Image>().Brightness;
        Pointer.Move(button.Rect.Middle());
        Run(0.2);
        Assert.Equal((0.06f, 0f), (Light(first), Light(second)));
        first.SetActive(false);
        Press(button.Object);
        Run(0.2);
        Assert.Equal((0f, -0.06f), (Light(first), Light(second)));
    }

    [Fact]
    public void A_copy_of_a_part_is_as_pale_as_its_own_button()
    {
        var button = Make();
        var part = Picture("part", button.Object).Require<Image>();
        button.Interactable = false;
        // Both are copied while the part is pale. The one below the button shares its state and
        // recovers with it, and the one beside it must be opaque at once instead of keeping the
        // paleness.
        var (below, beside) = (part.Object.Copy(button.Object).Require<Image>(), part.Object.Copy(Canvas).Require<Image>());
        Assert.True(below.ShownColor.A < 1 && beside.ShownColor.A == 1);
        button.Interactable = true;
        Assert.Equal((1f, 1f), (part.ShownColor.A, below.ShownColor.A));
    }

    [Fact]
    public void Handlers_run_in_order_and_a_failing_one_stops_nobody()
    {
        var button = Make();
        // This handler stands between two others, so hearing "second" shows that its exception
        // doesn't end the round.
        button.Clicked += () => throw new InvalidOperationException("no");
        button.Clicked += () => heard.Add("second");
        Tap(button.Object);
        Assert.Equal(["pressed", "released", "clicked", "second"], heard);
        heard.Clear();
        button.Interactable = false;
        Tap(button.Object);
        Assert.Empty(heard);
        // Click raises the event even though the button is disabled; being disabled stops the
        // pointer only.
        button.Click();
        Assert.Equal(["clicked", "second"], heard);
    }

    [Theory]
    [InlineData("disable"), InlineData("hide"), InlineData("cover"), InlineData("let go")]
    public void Holding_repeats_until_it_ends_in_whatever_way(string end)
    {
        var button = Make();
        var hold = button.Object.Add<Hold>();
        (hold.Delay, hold.Period) = (0.3f, 0.1f);
        var steps = 0;
        hold.Repeated += () => steps++;
        Press(button.Object);
        Assert.Equal(1, steps);
        Run(0.26);
        Assert.Equal(1, steps);
        Run(0.3);
        Assert.Equal(4, steps);
        if (end == "disable") button.Interactable = false;
        else if (end == "hide") button.Object.SetActive(false);
        else if (end == "cover") Canvas.SetActive(false);
        else Release(button.Object);
        Run(1);
        // A second more adds no step, and "released" is heard once, also where the pointer was
        // never let go.
        Assert.Equal((4, 1), (steps, heard.Count(h => h == "released")));
    }

    [Fact]
    public void A_group_can_take_the_use_of_all_below_it()
    {
        var panel = Box("panel", Canvas, width: 400);
        var button = Make(parent: panel);
        panel.Add<OpacityGroup>().Interactable = false;
        Tap(button.Object);
        Assert.Empty(heard);
        // The button's own group cuts it off from the panel's, so it works again although the
        // panel stays disabled.
        button.Object.Add<OpacityGroup>().IgnoreParentGroups = true;
        Tap(button.Object);
        Assert.Contains("clicked", heard);
    }

    [Fact]
    public void A_slider_follows_the_pointer_and_tells_each_change_once()
    {
        var track = Picture("slider", Canvas, left: 100, width: 400, height: 24);
        var slider = track.Add<Slider>();
        slider.Fill = Box("fill", track).Rect;
        // NaN counts as 0, and at 0 the fill is hidden. The press in the middle that follows
        // changes nothing while the slider has no knob.
        slider.Value = float.NaN;
        Assert.Equal((0f, false), (slider.Value, slider.Fill.Object.ActiveSelf));
        Pointer.Press(track.Rect.Middle());
        Run();
        Assert.Equal(0, slider.Value);

        Pointer.Release(default);
        Run();
        slider.Knob = Picture("knob", track, width: 40, height: 40).Rect;
        slider.ValueChanged += v => heard.Add($"{v:0.00}");
        slider.Released += () => heard.Add("released");
        Press(track);
        Pointer.Move(track.Rect.Middle() + new Vector2(100, 300));
        Run();
        Pointer.Move(track.Rect.Middle() + new Vector2(1000, 0));
        Run();
        Pointer.Release(track.Rect.Middle() + new Vector2(1100, 0));
        Run();
        // The track is 400 wide: its middle gives 0.50, 100 further right gives 0.75 whatever the
        // height, and 1000 is held at 1.00. The release further out brings no new value and so no
        // second "1.00".
        Assert.Equal(["0.50", "0.75", "1.00", "released"], heard);
        Assert.Equal((400f, 500f), (slider.Fill.Size.X, slider.Knob.Middle().X));

        // Taken beside its middle, the knob doesn't jump.
        slider.SetWithoutNotify(0.5f);
        // 15 is within the knob's half width of 20. Jumping to the pointer would give 0.5375
        // instead of 0.5.
        Pointer.Press(track.Rect.Middle() + new Vector2(15, 0));
        Run();
        Assert.Equal(0.5f, slider.Value, 4);
    }

    [Fact]
    public void A_toggle_tells_what_the_player_does_and_keeps_quiet_when_asked()
    {
        var toggle = Picture("toggle", Canvas).Add<Toggle>();
        toggle.Target = toggle.Require<Image>();
        toggle.ValueChanged += on => heard.Add(on ? "on" : "off");
        toggle.SetWithoutNotify(true);
        Assert.Equal("toggle-on", toggle.Require<Image>().Sprite?.Name);
        Press(toggle.Object);
        Run(0.2);
        // No picture was drawn for that.
        Assert.Equal(-0.06f, toggle.Require<Image>().Brightness);
        Release(toggle.Object);
        Tap(toggle.Object);
        toggle.Interactable = false;
        Tap(toggle.Object);
        // The quiet change to on isn't heard, and neither is the tap on the disabled toggle. The
        // first press and release turns it off, the tap turns it on.
        Assert.Equal(["off", "on"], heard);
    }

    [Fact]
    public void Things_are_carried_to_places_that_take_them()
    {
        var thing = Picture("thing", Canvas).Add<Drag>();
        var picture = Picture("picture", Canvas);
        picture.SetActive(false);
        // The carried picture lies under the pointer, so it must let the pointer through to the
        // place below.
        picture.Require<Image>().CatchesPointer = false;
        (thing.Picture, thing.Load) = (picture.Rect, "apple");
        thing.Ended += place => heard.Add(place == null ? "back" : $"in {place.Object.Name}");
        var basket = Picture("basket", Canvas, left: 300).Add<Drop>();
        basket.Taken += t => heard.Add($"took {t.Load}");

        // The pointer stays down here, so the picture can be checked in mid-carry: it is shown and
        // its middle is over the basket.
        Drag(thing.Object, right: 300, down: 0, letGo: false);
        Assert.True(picture.Active && (picture.Rect.ToScreen() - basket.Rect.Middle()).Length() < 0.1f);
        Pointer.Release(basket.Rect.Middle());
        Run();
        Assert.False(picture.Active);
        Drag(thing.Object, right: 100, down: 200);
        basket.Accepts = t => t.Load is "pear";
        Drag(thing.Object, right: 300, down: 0);
        // The basket hears of it before the carried thing does. The second drag ends over no
        // basket and the third over one that refuses an apple, so both end with null.
        Assert.Equal(["took apple", "in basket", "back", "back"], heard);
    }
}
