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
        protected override void EachFrame() => throw new InvalidOperationException("no");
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
        hidden.SetActive(true);
        Assert.Equal(["h created", "h enabled"], heard);
        var probe = hidden.Require<Probe>();
        hidden.Destroy();
        Assert.Equal(["h created", "h enabled", "h disabled", "h destroyed"], heard);
        Assert.False(probe.IsAlive);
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
    }

    sealed class Linked : Component
    {
        [Authored] SceneObject inside = null!;
        [Authored] List<SceneObject> many = [];
        [Authored] SceneObject outside = null!;
        int runtime;

        public void Set(SceneObject i, SceneObject o) => (inside, many, outside, runtime) = (i, [i, o], o, 5);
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
        Assert.Equal(0, links.Runtime);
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
        probe.Object.SetActive(false);
        probe.Object.SetActive(true);
        engine.Step(0.1);
        Assert.Equal([1, 2, 3], seen);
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
