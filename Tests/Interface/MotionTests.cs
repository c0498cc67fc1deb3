namespace CopperKettle.Tests.Interface;

using System.Numerics;
using NSCopperKettle.View;
using static NSCopperKettle.View.GlidexAnimationManager;

public sealed class MotionTests : IDisposable
{
    readonly Engine engine = new();
    readonly SceneObject canvas = new("canvas", rect: true);

    public MotionTests()
    {
        Log.Output = null;
        canvas.Add<ScreenCanvas>();
        Scenes.Persistent.Add(canvas);
    }

    public void Dispose() => engine.Dispose();

    void Run(double seconds)
    {
        for (var i = 0; i < Math.Round(seconds * 20); i++) engine.Step(0.05);
    }

    GlidexAnimationManager Make(Action<GlidexAnimationManager> set, float x = 0)
    {
        var thing = new SceneObject("thing", rect: true);
        thing.Rect.AnchoredPosition = new Vector2(x, 0);
        thing.Add<Image>();
        var made = thing.Add<GlidexAnimationManager>();
        set(made);
        thing.SetParent(canvas, keepWorld: false);
        return made;
    }

    static void Click(GlidexAnimationManager at) => ((IPointerClick)at).PointerClicked(new PointerEvent());

    [Fact]
    public void Of_all_that_grow_when_clicked_one_stays_large()
    {
        var (a, b) = (Make(g => g.autoScaleOnClick = g.enableScale = true), Make(g => g.autoScaleOnClick = g.enableScale = true, 200));
        Click(a);
        Run(0.5);
        Assert.Equal(1.2f, a.Transform.LocalScale.X, 3);
        Click(b);
        Run(0.5);
        Assert.Equal((1f, 1.2f), (MathF.Round(a.Transform.LocalScale.X, 3), MathF.Round(b.Transform.LocalScale.X, 3)));
        b.Object.SetActive(false);
        Click(a);
        Run(0.5);
        Assert.Equal(1.2f, b.Transform.LocalScale.X, 3);
    }

    [Fact]
    public void The_pointer_interrupts_what_runs_and_gives_it_back()
    {
        var thing = Make(g =>
        {
            (g.enableSwing, g.swingTrigger) = (true, AnimationTrigger.OnStart);
            (g.enableFade, g.fadeTrigger, g.fadeFrom, g.fadeTo, g.fadeDuration) = (true, AnimationTrigger.OnMouseEnter, 0.2f, 0.5f, 0.5f);
        });
        Run(0.5);
        Assert.NotEqual(0, thing.Transform.Angle);
        ((IPointerEnter)thing).PointerEntered(new PointerEvent());
        Run(1);
        Assert.Equal((0f, 0.5f), (thing.Transform.Angle, thing.Require<Image>().Color.A));
        ((IPointerEnter)thing).PointerLeft(new PointerEvent());
        Run(0.6);
        Assert.Equal(1, thing.Require<Image>().Color.A);
        Assert.NotEqual(0, thing.Transform.Angle);
        thing.ResetToInitial();
        Assert.Equal(0, thing.Transform.Angle);
    }

    [Theory]
    [InlineData(SpaceMode.Local, 60)]
    [InlineData(SpaceMode.World, 110)]
    public void An_offset_counts_from_the_start_or_from_here(SpaceMode space, float afterTwo)
    {
        var thing = Make(g => (g.enableMove, g.moveMode, g.spaceMode, g.moveOffset) = (true, MoveMode.ByOffset, space, new Vector3(50, 0, 0)), x: 10);
        for (var i = 0; i < 2; i++)
        {
            thing.PlayMove();
            Run(1);
        }
        Assert.Equal(afterTwo, thing.Rect.AnchoredPosition.X, 2);
        thing.ReverseMove();
        Run(1);
        Assert.Equal(10, thing.Rect.AnchoredPosition.X, 2);
    }

    (SmoothLerpFill Glide, Image Image) MakeBar()
    {
        var bar = new SceneObject("bar", canvas, rect: true);
        var image = bar.Add<Image>();
        var fill = new SceneObject("fill", rect: true);
        var glide = fill.Add<SmoothLerpFill>();
        typeof(SmoothLerpFill).GetField("fillImage", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!.SetValue(glide, image);
        fill.SetParent(canvas, keepWorld: false);
        return (glide, image);
    }

    [Fact]
    public void A_full_bar_can_begin_its_next_round_at_once()
    {
        var (glide, image) = MakeBar();
        var rounds = 0;
        glide.LerpFill(0.5f, 1, () =>
        {
            if (++rounds == 1) glide.LerpFill(0, 0.3f, () => rounds += 10);
        });
        Run(1.5);
        Assert.Equal(1, rounds);
        Assert.InRange(image.FillAmount, 0.05f, 0.299f);
        // The new round is the one that ends now.
        glide.SetFillImmediate(0.6f);
        Run(1);
        Assert.Equal((11, 0.6f), (rounds, image.FillAmount));
    }

    [Fact]
    public void A_fill_that_is_asked_again_ends_its_glide_first()
    {
        var (glide, image) = MakeBar();
        var seen = new List<float>();
        glide.LerpFill(0, 0.5f, () => seen.Add(image.FillAmount));
        Run(0.3);
        glide.LerpFill(0.2f, 0.8f);
        seen.Add(image.FillAmount);
        Run(1.1);
        Assert.Equal([0.5f, 0.2f, 0.8f], [.. seen, image.FillAmount]);
    }

    [Fact]
    public void A_line_slides_in_swells_stays_and_fades_in_2_6_seconds()
    {
        var line = new SceneObject("line", canvas, rect: true);
        line.Rect.AnchoredPosition = new Vector2(30, 0);
        line.Add<UIBounceInFadeOut>();
        var group = line.Require<OpacityGroup>();
        Assert.Equal((-20f, 0f), (line.Rect.AnchoredPosition.X, group.Alpha));
        Run(0.4);
        Assert.Equal((30f, 1f), (MathF.Round(line.Rect.AnchoredPosition.X, 2), MathF.Round(group.Alpha, 3)));
        Run(0.3);
        Assert.Equal(1.2f, line.Rect.LocalScale.X, 3);
        Run(1.6);
        Assert.Equal(1, group.Alpha);
        Run(0.3);
        Assert.Equal((0f, 1f), (MathF.Round(group.Alpha, 3), line.Rect.LocalScale.X));
    }
}
