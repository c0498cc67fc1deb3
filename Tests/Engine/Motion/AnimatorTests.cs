namespace Hollix.Tests;

using System.Numerics;

/// <summary>Heard by events and behaviours of the clips.</summary>
public sealed class Listener : Component
{
    public readonly List<string> Heard = [];
    void PlaySound(string id) => Heard.Add(id);
}

public sealed class Dice : StateBehaviour
{
    public int count = 1;
    protected internal override void WhenEntered(Animator animator) => animator.SetInt("random", count);
}

public sealed class AnimatorTests : ScreenTest
{
    const string Counter = """
        <Animator>
          <Clip name="Rest"/>
          <Clip name="Flash" trigger="Start">
            <Track of="icon" ease="Linear" scale="0: 1; 0.2: 2; 0.4: 1" move="0: 0; 0.4: 40 0"/>
            <Track of="glow" active="0: true; 0.3: false" alpha="0: 0; 0.2: 1"/>
            <Event at="0.1" call="PlaySound" with="CoinBarFill"/>
          </Clip>
          <Clip name="Back" after="Flash"/>
          <Clip name="Shut" trigger="Close" after="Back"/>
          <Clip name="Pick" trigger="Surprise"><Enter type="Hollix.Tests.Dice" count="3"/></Clip>
          <Clip name="Two" after="Pick" when="random=2" seconds="1"/>
          <Clip name="Three" after="Pick" when="random=3" seconds="1"/>
          <Clip name="Sway" loop="true" when="open=true"><Track angle="0: 0; 0.1: 10; 0.2: 0"/><Event at="0.15" call="PlaySound" with="tick"/></Clip>
        </Animator>
        """;

    readonly SceneObject widget, icon, glow;
    readonly Animator animator;
    readonly Listener listener;

    public AnimatorTests()
    {
        Log.Output = null;
        widget = Box("widget", Canvas);
        icon = Picture("icon", widget, 10);
        glow = Picture("glow", widget);
        glow.SetActive(false);
        listener = widget.Add<Listener>();
        animator = widget.Add<Animator>();
        animator.Clips = Read(Counter, out var errors);
        Assert.Empty(errors);
    }

    static AnimationSet? Read(string text, out List<string> errors)
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, text);
        var found = new List<TemplateError>();
        var set = Animations.Read("Counter", file, found);
        File.Delete(file);
        errors = [.. found.Select(e => $"{e.Line} {e.Text}")];
        return set;
    }

    [Fact]
    public void A_trigger_plays_its_clip_and_everything_is_put_back_afterwards()
    {
        Assert.Equal("Rest", animator.CurrentClip);
        animator.SetTrigger("Nobody");
        animator.SetTrigger("Start");
        Assert.Equal(("Flash", true), (animator.CurrentClip, glow.ActiveSelf));
        Run(0.2);
        Assert.Equal((2f, 30f, 1f), (MathF.Round(icon.Transform.LocalScale.X, 3), MathF.Round(icon.Rect.AnchoredPosition.X, 3), glow.Get<Image>()!.Color.A));
        Assert.Equal(["CoinBarFill"], listener.Heard);
        Run(0.3);
        Assert.Equal(("Back", Vector3.One, 10f, false), (animator.CurrentClip, icon.Transform.LocalScale, icon.Rect.AnchoredPosition.X, glow.ActiveSelf));
    }

    [Fact]
    public void Hidden_in_the_middle_it_starts_anew_switched_off_it_waits()
    {
        animator.SetTrigger("Start");
        Run(0.2);
        animator.Enabled = false;
        Run(1);
        Assert.Equal(2, icon.Transform.LocalScale.X, 3);
        animator.Enabled = true;
        Run(0.1);
        Assert.Equal(1.5f, icon.Transform.LocalScale.X, 3);
        widget.SetActive(false);
        Assert.Equal((Vector3.One, false), (icon.Transform.LocalScale, glow.ActiveSelf));
        animator.SetTrigger("Start");
        widget.SetActive(true);
        Assert.Equal("Flash", animator.CurrentClip);
    }

    [Fact]
    public void A_trigger_waits_until_its_clip_can_follow()
    {
        animator.SetTrigger("Start");
        animator.SetTrigger("Close");
        Assert.Equal("Flash", animator.CurrentClip);
        Run(0.5);
        Assert.Equal("Shut", animator.CurrentClip);
        animator.Enabled = false;
        animator.SetTrigger("Start");
        animator.Enabled = true;
        Assert.Equal("Flash", animator.CurrentClip);
    }

    [Fact]
    public void Parameters_choose_what_follows_and_what_holds()
    {
        var entered = new List<string>();
        animator.Entered += entered.Add;
        animator.SetTrigger("Surprise");
        Run(0.04);
        animator.SetFloat("open", 1);
        Run(0.5);
        Assert.Equal(["Pick", "Three", "Sway"], entered);
        Assert.Equal(["tick", "tick"], listener.Heard);
        animator.Replay(0.5f);
        Assert.Equal(10, widget.Transform.Angle, 2);
        Assert.Equal(["Start", "Close", "Surprise", "random", "open"], animator.Parameters.Select(p => p.Name));
        animator.Rebind();
        Assert.Equal(("Rest", 0f), (animator.CurrentClip, widget.Transform.Angle));
    }

    [Fact]
    public void Every_mistake_is_told_with_its_line()
    {
        Read("""
            <Animator>
              <Clip name="A" triger="Start" after="Bee"/>
              <Clip name="B" when="open">
                <Track of="icon" scael="0: 1" alpha="0.5" angle="x: 3" ease="Fast"/>
                <Enter type="No.Where"/>
              </Clip>
            </Animator>
            """, out var errors);
        Assert.Equal(
            [
                "2 <Clip> has no 'triger'. Did you mean 'trigger'?", "4 There is no easing 'Fast'.", "4 'scael' can't be animated. Did you mean 'Scale'?",
                "4 '0.5' should be a time, a colon and a value.", "4 'x' is no number.", "5 There is no behaviour 'No.Where'.", "3 'open' compares nothing.",
                "2 There is no clip 'Bee'.",
            ], errors);
    }

    [Fact]
    public void A_curve_goes_through_its_points_and_beyond()
    {
        Assert.Equal((0f, 0.15625f, 0.5f, 1f), (Curve.EaseInOut.At(-1), Curve.EaseInOut.At(0.25f), Curve.EaseInOut.At(0.5f), Curve.EaseInOut.At(2)));
        var bounce = new Curve(new Vector2(0, 0), new Vector2(0.6f, 1.1f), new Vector2(1, 1));
        Assert.Equal(1.1f, bounce.At(0.6f), 4);
        Assert.InRange(bounce.At(0.7f), 1.1f, 1.2f);
    }
}
