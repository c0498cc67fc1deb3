namespace Hollix.Tests;

using System.Collections;
using System.Numerics;

public sealed class HookTests : IDisposable
{
    readonly Engine engine = new();
    static readonly List<string> heard = [];

    public HookTests()
    {
        heard.Clear();
        Log.Output = null;
    }

    public void Dispose() => engine.Dispose();

    class Probe : Component
    {
        protected override void WhenCreated() => heard.Add($"{Object.Name} created");
        protected override void WhenEnabled() => heard.Add($"{Object.Name} enabled");
        protected override void WhenStarted() => heard.Add($"{Object.Name} started");
        protected override void EachFrame() => heard.Add($"{Object.Name} frame");
        protected override void WhenDisabled() => heard.Add($"{Object.Name} disabled");
        protected override void WhenDestroyed() => heard.Add($"{Object.Name} destroyed");
    }

    [StartOrder(-1)]
    sealed class Early : Probe;

    sealed class Failing : Component
    {
        protected override void WhenStarted() => Run(Steps());
        protected override void EachFrame() => throw new InvalidOperationException("no");

        static IEnumerator Steps()
        {
            yield return Wait.Until(() => throw new InvalidOperationException("never"));
        }
    }

    SceneObject Load(Action<SceneObject> fill)
    {
        var root = new SceneObject("root");
        fill(root);
        Scenes.BuildWith(name =>
        {
            var scene = new Scene(name);
            scene.Add(root);
            return scene;
        });
        Scenes.Loaded += _ => heard.Add("loaded");
        engine.Start("Test");
        return root;
    }

    [Fact]
    public void A_scene_is_created_then_announced_then_started()
    {
        Load(root =>
        {
            new SceneObject("a", root).Add<Probe>();
            var hidden = new SceneObject("hidden", root);
            hidden.SetActive(false);
            hidden.Add<Probe>();
            new SceneObject("b", root).Add<Early>();
        });
        engine.Step(0.1);
        Assert.Equal(
            ["a created", "a enabled", "b created", "b enabled", "loaded", "b started", "a started", "a frame", "b frame"], heard);
    }

    [Fact]
    public void A_hidden_object_comes_to_life_when_first_shown_and_a_destroyed_one_is_gone_at_once()
    {
        SceneObject hidden = null!;
        Load(root =>
        {
            hidden = new SceneObject("h", root);
            hidden.SetActive(false);
            hidden.Add<Probe>();
        });
        heard.Clear();
        var below = new SceneObject("below", hidden);
        below.Add<Failing>();
        Assert.Equal((null, null), (below.First<Component>(includeInactive: false), Scenes.Find<Failing>()));
        below.Destroy();
        hidden.SetActive(true);
        Assert.Equal(["h created", "h enabled"], heard);
        var probe = hidden.Require<Probe>();
        hidden.Destroy();
        Assert.Equal(["h created", "h enabled", "h disabled", "h destroyed"], heard);
        Assert.False(probe.IsAlive);
    }

    sealed class Farewell : Component
    {
        protected override void WhenDisabled() => Scenes.Current!.Add(new SceneObject("late")).Add<Probe>();
    }

    [Fact]
    public void What_is_made_while_a_scene_goes_does_not_outlive_it()
    {
        Load(root => root.Add<Farewell>());
        Scenes.BuildWith(name => new Scene(name));
        Scenes.Load("Next");
        engine.Step(0.1);
        Assert.Equal("late destroyed", heard[^2]);
    }

    sealed class Window : Component
    {
        protected override void WhenCreated()
        {
            var card = Object.Child("card")!;
            heard.Add($"card {(card.Active ? "shown" : "hidden")}");
            card.Require<Probe>().Run(Count());
        }

        static IEnumerator Count()
        {
            heard.Add("counts");
            yield return null;
        }
    }

    [Fact]
    public void A_window_can_set_its_cards_going_while_it_appears()
    {
        var window = new SceneObject("window");
        window.Add<Window>();
        new SceneObject("card", window).Add<Probe>();
        window.SetParent(Load(_ => { }));
        Assert.Equal(["card shown", "counts", "card created", "card enabled"], heard.Skip(1));
    }

    sealed class Opener : Component
    {
        public SceneObject ToOpen = null!;
        protected override void EachFrame() => ToOpen.SetActive(true);
    }

    sealed class Late : Component
    {
        protected override void WhenStarted() => heard.Add("started");
        protected override void AfterFrame() => heard.Add("after frame");
    }

    [Fact]
    public void What_appears_in_the_middle_of_a_frame_starts_before_anything_else()
    {
        Load(root =>
        {
            var hidden = new SceneObject("h", root);
            hidden.SetActive(false);
            hidden.Add<Late>();
            root.Add<Opener>().ToOpen = hidden;
        });
        engine.Step(0.1);
        engine.Step(0.1);
        Assert.Equal(["loaded", "started", "after frame"], heard);
    }

    [Fact]
    public void An_error_in_one_component_is_logged_with_its_place_and_the_others_go_on()
    {
        Load(root =>
        {
            new SceneObject("bad", root).Add<Failing>();
            new SceneObject("good", root).Add<Probe>();
        });
        var lines = new List<string>();
        Log.Written += line => lines.Add(line.Text);
        engine.Step(0.1);
        Assert.Contains("good frame", heard);
        Assert.Contains(lines, l => l.Contains("Failing") && l.Contains("root/bad"));
        Assert.Single(lines, l => l.Contains("never"));
    }

    sealed class Skin
    {
        public SceneObject[] parts = [];
    }

    sealed class Linked : Component
    {
        [Authored] SceneObject inside = null!;
        [Authored] List<SceneObject> many = [];
        [Authored] SceneObject outside = null!;
        int runtime;
        public List<Skin> skins = [];
        public Dictionary<string, int> gathered = [];

        public void Set(SceneObject i, SceneObject o) => (inside, many, outside, runtime, skins) = (i, [i, o], o, 5, [new Skin { parts = [i, o] }]);
        public (SceneObject Inside, List<SceneObject> Many, SceneObject Outside, int Runtime) Read => (inside, many, outside, runtime);
    }

    [Fact]
    public void A_copy_leads_its_inner_references_into_itself()
    {
        var root = Load(_ => { });
        var source = new SceneObject("card", root);
        source.SetActive(false);
        source.Add<Linked>().Set(new SceneObject("icon", source), root);
        var copy = source.Copy(root);
        var links = copy.Require<Linked>().Read;
        Assert.Same(copy.Child("icon"), links.Inside);
        Assert.Equal([copy.Child("icon")!, root], links.Many);
        Assert.Same(root, links.Outside);
        Assert.Equal([copy.Child("icon")!, root], copy.Require<Linked>().skins[0].parts);
        Assert.Equal(0, links.Runtime);
        Assert.NotSame(source.Require<Linked>().gathered, copy.Require<Linked>().gathered);
        Assert.False(copy.ActiveSelf);
    }

    [Fact]
    public void Routines_step_once_a_frame_and_die_with_their_object()
    {
        var root = Load(r => new SceneObject("a", r).Add<Probe>());
        var probe = root.First<Probe>()!;
        var seen = new List<int>();
        IEnumerator Steps()
        {
            seen.Add(1);
            yield return null;
            seen.Add(2);
            yield return Wait.Seconds(0.25);
            seen.Add(3);
            yield return null;
            seen.Add(4);
        }
        probe.Run(Steps());
        Assert.Equal([1], seen);
        engine.Step(0.1);
        engine.Step(0.1);
        engine.Step(0.1);
        Assert.Equal([1, 2], seen);
        engine.Step(0.1);
        Assert.Equal([1, 2, 3], seen);
        probe.Enabled = false;
        engine.Step(0.1);
        Assert.Equal([1, 2, 3, 4], seen);
        probe.Run(Steps());
        probe.Object.SetActive(false);
        probe.Object.SetActive(true);
        engine.Step(0.1);
        Assert.Equal([1, 2, 3, 4, 1], seen);
    }

    [Fact]
    public void A_routine_that_ends_itself_finishes_its_step_with_all_it_knows()
    {
        var root = Load(r => new SceneObject("a", r).Add<Probe>());
        var probe = root.First<Probe>()!;
        IEnumerator Walk(int way)
        {
            var name = $"way {way}";
            yield return null;
            probe.StopRoutines();
            if (way < 3) probe.Run(Walk(way + 1));
            else probe.Object.SetActive(false);
            heard.Add(name);
            yield return null;
            heard.Add("never");
        }
        probe.Run(Walk(1));
        for (var i = 0; i < 5; i++) engine.Step(0.1);
        Assert.Equal(["way 1", "way 2", "way 3"], heard.Where(h => h[0] is 'w' or 'n'));
    }

    [Fact]
    public void Whoever_waits_goes_on_when_it_is_time_and_never_in_the_same_frame()
    {
        var probe = Load(r => new SceneObject("a", r).Add<Opener>().ToOpen = r).First<Opener>()!;
        var frames = new Dictionary<string, long>();
        IEnumerator Two()
        {
            yield return null;
            yield return null;
            frames["two steps"] = FrameTime.Frame;
        }
        IEnumerator All()
        {
            probe.After(0, () => frames["call"] = FrameTime.Frame);
            Await();
            yield return probe.Run(Two());
            frames["behind them"] = FrameTime.Frame;
        }
        async void Await()
        {
            await MainThread.NextFrame();
            frames["await"] = FrameTime.Frame;
        }
        // Made while a frame runs, before its calls and awaited work have their turn.
        IEnumerator Begin()
        {
            yield return null;
            probe.Run(All());
        }
        probe.Run(Begin());
        for (var i = 0; i < 4; i++) engine.Step(0.1);
        Assert.Equal((2, 2, 3, 3), (frames["call"], frames["await"], frames["two steps"], frames["behind them"]));
    }

    [Fact]
    public void Rectangles_follow_their_parents()
    {
        Screen.Resize(1920, 1080);
        var root = Load(_ => { });
        var canvas = new SceneObject("canvas", root, rect: true);
        canvas.Add<ScreenCanvas>();
        var panel = new SceneObject("panel", canvas, rect: true).Rect;
        panel.Stretch(left: 20, top: 80, right: 100, bottom: 0);
        var corner = new SceneObject("corner", panel.Object, rect: true).Rect;
        corner.AnchorMin = corner.AnchorMax = corner.Pivot = Vector2.One;
        corner.SizeDelta = new Vector2(50, 40);
        Assert.Equal(new Vector2(1800, 1000), panel.Size);
        Assert.Equal(new Vector3(860, 460, 0), corner.LocalToRoot.Translation);
        Screen.Resize(960, 540);
        Assert.Equal(new Vector3(860, 460, 0), corner.LocalToRoot.Translation);
    }
}
