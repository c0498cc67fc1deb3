namespace Hollix.Tests;

using System.Numerics;
using SkiaSharp;

public sealed class PointerTests : ScreenTest
{
    static readonly List<string> heard = [];

    public PointerTests() => heard.Clear();

    sealed class Ear : Component, IPointerEnter, IPointerPress, IPointerClick
    {
        public void PointerEntered(PointerEvent e) => heard.Add($"{Object.Name} entered");
        public void PointerLeft(PointerEvent e) => heard.Add($"{Object.Name} left");
        public void PointerPressed(PointerEvent e) => heard.Add($"{Object.Name} pressed");
        public void PointerReleased(PointerEvent e) => heard.Add($"{Object.Name} released");
        public void PointerClicked(PointerEvent e) => heard.Add($"{Object.Name} clicked");
    }

    sealed class Dragged : Component, IPointerDrag
    {
        public SceneObject? HandTo;

        public void DragStarted(PointerEvent e)
        {
            heard.Add($"{Object.Name} drag started");
            if (HandTo != null) Pointer.HandDragTo(HandTo, e.Finger);
        }

        void IPointerDrag.Dragged(PointerEvent e) => heard.Add($"{Object.Name} dragged {e.Movement.X}");
        public void DragEnded(PointerEvent e) => heard.Add($"{Object.Name} drag ended");
    }

    [Fact]
    public void A_click_is_a_press_and_a_release_on_the_same_object()
    {
        var (a, b) = (Picture("a", Canvas), Picture("b", Canvas, left: 200));
        a.Add<Ear>();
        b.Add<Ear>();
        Tap(a);
        Assert.Equal(["a entered", "a pressed", "a released", "a clicked"], heard);
        heard.Clear();
        Press(a);
        Release(b);
        Assert.Equal(["a pressed", "a left", "b entered", "a released"], heard);
        heard.Clear();
        // Quicker than a frame.
        Pointer.Press(b.Rect.Middle());
        Pointer.Release(b.Rect.Middle());
        Run();
        Assert.Equal(["b pressed", "b released", "b clicked"], heard);
        Assert.True(Pointer.PressedThisFrame && Pointer.ReleasedThisFrame && !Pointer.IsDown);
    }

    sealed class Stage : Component, IPointerPress
    {
        public int Claps { get; private set; }
        void IPointerPress.PointerPressed(PointerEvent e) => Claps++;
        void IPointerPress.PointerReleased(PointerEvent e) { }
    }

    [Fact]
    public void The_second_half_of_a_double_click_spares_what_has_appeared_meanwhile()
    {
        void TapAgain(SceneObject at)
        {
            Pointer.Press(at.Rect.Middle(), isSecond: true);
            Pointer.Release(at.Rect.Middle());
            Run();
        }
        var first = Picture("first", Canvas);
        first.Add<Ear>();
        Tap(first);
        TapAgain(first);
        Picture("new", Canvas).Add<Ear>();
        TapAgain(first);
        Assert.Equal(["first clicked", "first clicked"], heard.Where(line => line.EndsWith("clicked")));
        Tap(first);
        Assert.Equal("new clicked", heard[^1]);
        // The same thing, but what it stands for is another.
        heard.Clear();
        Pointer.Renewed(Canvas);
        TapAgain(first);
        Assert.DoesNotContain("new clicked", heard);
        // A stage is pressed, not clicked. Quick hands that go on there lose only this one.
        var stage = Picture("stage", Canvas).Add<Stage>();
        TapAgain(first);
        Assert.Equal(0, stage.Claps);
        TapAgain(first);
        TapAgain(first);
        Assert.Equal(2, stage.Claps);
    }

    [Fact]
    public void The_front_most_thing_that_catches_the_pointer_gets_it()
    {
        var behind = Picture("behind", Canvas, width: 300);
        var glass = Picture("glass", Canvas, width: 300);
        var clip = Box("clip", Canvas, width: 300);
        var cut = Picture("cut", clip, left: 100);
        SceneObject? At(float x, float y = 50) => Pointer.At(new Vector2(x, 1080 - y));
        Assert.Equal(cut, At(150));
        Assert.Equal(glass, At(50));

        glass.Require<Image>().CatchesPointer = false;
        Assert.Equal(behind, At(50));
        clip.Add<RectClip>().Padding = new Vector4(0, 0, 150, 0);
        Assert.Equal((cut, behind), (At(149), At(151)));
        cut.Require<Image>().HitPadding = new Vector4(30, 0, -30, -20);
        Assert.Equal((behind, cut), (At(129), At(131)));
        clip.Require<RectClip>().Enabled = false;
        Assert.Equal((cut, cut, null), (At(229), At(150, 119), At(150, 121)));

        clip.Add<OpacityGroup>().BlocksPointer = false;
        Assert.Equal(behind, At(150));
        cut.Add<OpacityGroup>().IgnoreParentGroups = true;
        Assert.Equal(cut, At(150));

        var above = new SceneObject("above", Canvas.Parent, rect: true);
        Scenes.Current!.Add(above);
        above.Add<ScreenCanvas>().Order = 5;
        above.Require<ScreenCanvas>().Receiver = Receivers.Overlay;
        var front = Picture("front", above, width: 300);
        Assert.Equal(front, At(150));
        above.Require<ScreenCanvas>().Order = -1;
        Assert.Equal((cut, behind), (At(150), At(250)));
        Receivers.Block(Receivers.MainUi, this);
        Assert.Equal(front, At(150));
        cut.Add<AlwaysOpen>();
        Assert.Equal((cut, front), (At(150), At(250)));
        above.Require<ScreenCanvas>().Order = 5;
        above.Require<ScreenCanvas>().Receiver = Receivers.MainUi;
        Assert.Null(At(150));
        Receivers.Release(Receivers.MainUi, this);
        Assert.Equal(front, At(150));
    }

    [Fact]
    public void A_drag_lets_the_button_go_and_clicks_nothing()
    {
        var list = Picture("list", Canvas, width: 300);
        list.Add<Dragged>();
        var card = Picture("card", list);
        card.Add<Ear>();
        Drag(card, right: 9, down: 0);
        Assert.Contains("card clicked", heard);
        heard.Clear();
        Drag(card, right: 50, down: 0);
        Assert.Equal(["card pressed", "card released", "list drag started", "list dragged 10"], heard[..4]);
        Assert.Equal("list drag ended", heard[^1]);
        Assert.DoesNotContain("card clicked", heard);
    }

    [Fact]
    public void A_drag_can_be_handed_on()
    {
        var (shelf, map) = (Picture("shelf", Canvas), Picture("map", Canvas, left: 300));
        map.Add<Dragged>();
        shelf.Add<Dragged>().HandTo = map;
        Drag(shelf, right: 50, down: 0);
        Assert.Equal(["shelf drag started", "map drag started", "map dragged 10"], heard[..3]);
        Assert.Equal("map drag ended", heard[^1]);
    }

    [Theory]
    [InlineData("hide"), InlineData("disable"), InlineData("destroy component")]
    public void What_vanishes_under_the_pointer_is_let_go(string how)
    {
        var a = Picture("a", Canvas);
        var ear = a.Add<Ear>();
        Press(a);
        heard.Clear();
        if (how == "hide") a.SetActive(false);
        else if (how == "disable") ear.Enabled = false;
        else ear.Destroy();
        Run();
        Assert.Equal(how == "destroy component" ? [] : ["a released", "a left"], heard);
        Pointer.Release(new Vector2(50, 1030));
        Run();
        Assert.DoesNotContain("a clicked", heard);
    }

    [Fact]
    public void Something_that_comes_under_a_still_pointer_is_entered()
    {
        Pointer.Move(new Vector2(50, 1030));
        Run();
        Picture("a", Canvas).Add<Ear>();
        // It is looked for ten times a second.
        for (var i = 0; i < 6; i++) Run();
        Assert.Equal(["a entered"], heard);
    }

    [Fact]
    public void Fingers_are_followed_one_by_one()
    {
        var (a, b) = (Picture("a", Canvas), Picture("b", Canvas, left: 200));
        a.Add<Ear>();
        b.Add<Ear>();
        Pointer.Press(a.Rect.Middle(), finger: 1);
        Pointer.Press(b.Rect.Middle(), finger: 2);
        Run();
        Assert.Equal([TouchPhase.Began, TouchPhase.Began], Pointer.Touches.Select(t => t.Phase));
        Pointer.Move(b.Rect.Middle() + new Vector2(5, 0), finger: 2);
        Run();
        Assert.Equal([(1, 0f, TouchPhase.Stationary), (2, 5f, TouchPhase.Moved)],
            Pointer.Touches.Select(t => (t.Finger, t.Movement.X, t.Phase)));
        Assert.True(Pointer.IsDown && !Pointer.PressedThisFrame);
        Pointer.Release(b.Rect.Middle(), finger: 2);
        Pointer.Cancel(finger: 1);
        Run();
        Assert.Equal([TouchPhase.Ended, TouchPhase.Ended], Pointer.Touches.Select(t => t.Phase));
        Assert.Equal(["b clicked"], heard.Where(h => h.EndsWith("clicked")));
        Assert.Contains("a left", heard);
        Run();
        Assert.Empty(Pointer.Touches);
    }

    [Fact]
    public void The_map_is_hit_behind_the_interface_and_the_ground_behind_the_map()
    {
        var eye = new SceneObject("eye");
        var camera = eye.Add<Camera>();
        Scenes.Current!.Add(eye);
        SceneObject Stand(string name, float depth)
        {
            var stand = new SceneObject(name, rect: true);
            stand.Add<DrawGroup>();
            stand.Add<Image>();
            stand.Rect.SizeDelta = new Vector2(2);
            Scenes.Current!.Add(stand);
            stand.Transform.LocalPosition = new Vector3(0, 0, depth);
            return stand;
        }
        var (near, far) = (Stand("near", 1), Stand("far", 2));
        var middle = Screen.Size / 2;
        Assert.Equal(near, Pointer.At(middle));
        Assert.Equal(middle, near.Rect.Middle());
        near.SetActive(false);
        Assert.Equal(far, Pointer.At(middle));
        Assert.Equal(eye, Pointer.At(middle + new Vector2(1.1f / camera.PixelRatio, 0)));

        eye.Add<Dragged>();
        Drag(far, right: 40, down: 0);
        Assert.Contains("eye drag started", heard);

        var panel = Picture("panel", Canvas, width: 1920, height: 1080);
        Assert.Equal(panel, Pointer.At(middle));
        panel.SetActive(false);
        Receivers.Block(Receivers.MapObjects, this);
        Assert.Null(Pointer.At(middle));
    }

    /// <summary>Each picture has a colour of its own: the pointer must find the one whose colour is seen.</summary>
    [Fact]
    public void What_is_seen_is_what_is_hit()
    {
        Screen.Resize(320, 180);
        var eye = new SceneObject("eye");
        eye.Add<Camera>().Size = 540;
        Scenes.Current!.Add(eye);
        var random = new Random(5);
        var pictures = new Dictionary<int, SceneObject>();
        var found = 0;
        using var bitmap = new SKBitmap(320, 180);
        using var surface = new SKCanvas(bitmap);
        for (var round = 0; round < 30; round++)
        {
            pictures.Clear();
            var roots = Enumerable.Range(0, 6).Select(_ => new SceneObject("root", rect: true)).ToArray();
            foreach (var root in roots)
            {
                Scenes.Current!.Add(root);
                if (random.Next(3) == 0) root.Add<ScreenCanvas>().Order = random.Next(3);
                else
                {
                    var group = root.Add<DrawGroup>();
                    (group.Layer, group.Order) = (random.Next(2), random.Next(3));
                    root.Transform.LocalPosition = new Vector3(random.Next(-800, 800), random.Next(-400, 400), random.Next(3));
                }
                Scatter(root, depth: 3);
            }
            Engine.Step(0.02);
            Engine.Draw(surface);
            for (var i = 0; i < 200; i++)
            {
                var (x, y) = (random.Next(1, 319), random.Next(1, 179));
                var seen = bitmap.GetPixel(x, y);
                // Edges are smooth: only points inside of one colour count.
                if (new[] { (1, 1), (-1, 1), (1, -1), (-1, -1) }.Any(d => bitmap.GetPixel(x + d.Item1, y + d.Item2) != seen)) continue;
                var wanted = pictures.GetValueOrDefault(seen.Red << 8 | seen.Green, eye);
                if (wanted != eye) found++;
                Assert.Same(wanted, Pointer.At(new Vector2(x + 0.5f, 180 - y - 0.5f)));
            }
            foreach (var root in roots) root.Destroy();
        }
        Assert.True(found > 2000, $"only {found} points");

        void Scatter(SceneObject parent, int depth)
        {
            for (var i = 0; i < 3; i++)
            {
                int Any(int least, int most) => random.Next(least, most);
                var made = Picture("picture", parent, Any(-300, 300), Any(-300, 300), Any(50, 700), Any(50, 500));
                made.Transform.Angle = random.Next(3) * 20;
                pictures[pictures.Count + 1] = made;
                made.Require<Image>().Color = new Color((pictures.Count >> 8) / 255f, (pictures.Count & 255) / 255f, 1);
                if (random.Next(4) == 0) made.Add<RectClip>().Padding = new Vector4(random.Next(-20, 60));
                if (random.Next(8) == 0) made.SetActive(false);
                if (depth > 0) Scatter(made, depth - 1);
            }
        }
    }
}
