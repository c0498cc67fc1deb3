namespace Hollix.Tests;

using System.Numerics;

public class GlowAnimatorTests
{
    readonly GlowAnimator animator = new();
    readonly GlowStyle style = new() { color = Color.White.WithAlpha(0.5f), spread = 0 };
    readonly Material look = new("look");

    Material At(float time)
    {
        animator.Evaluate(time, style.color, new Vector2(200, 100), 20);
        animator.ApplyTo(look, style, null);
        return look;
    }

    [Theory]
    [InlineData(0, -0.9f)]
    [InlineData(0.4f, 0)]
    [InlineData(0.8f, 0.9f)]
    [InlineData(1.5f, 2.7f)]
    [InlineData(2.3f + 0.4f, 0)]
    public void A_sweep_crosses_and_rests_outside(float time, float place)
    {
        animator.animations = GlowAnimation.Sweep;
        animator.sweep.angle = 0;
        Assert.Equal(place, At(time).GetVector("_GlowSweep").X, 3);
    }

    [Fact]
    public void A_sweep_without_loop_crosses_when_it_is_asked_for()
    {
        using var engine = new Engine();
        animator.animations = GlowAnimation.Sweep;
        (animator.sweep.angle, animator.sweep.loop) = (0, false);
        Assert.Equal(2.7f, At(0.4f).GetVector("_GlowSweep").X, 3);
        engine.Step(5);
        animator.TriggerSweep();
        Assert.Equal(0, At(5.4f).GetVector("_GlowSweep").X, 3);
        Assert.Equal(2.7f, At(5.9f).GetVector("_GlowSweep").X, 3);
    }

    [Fact]
    public void Pulse_and_heartbeat_multiply_their_light_and_add_their_spread()
    {
        animator.animations = GlowAnimation.Pulse;
        Assert.Equal((0.35f, 0f), (At(0).GetFloat("_GlowIntensity"), look.GetFloat("_GlowSpread")));
        Assert.Equal((1f, 0.25f), (At(0.625f).GetFloat("_GlowIntensity"), look.GetFloat("_GlowSpread")));
        animator.animations |= GlowAnimation.Heartbeat;
        animator.heartbeat.beatsPerMinute = 60;
        (animator.pulse.frequency, animator.pulse.minIntensity) = (5, 0.5f);
        // The pulse is at its height at a tenth of a second, like the first beat.
        Assert.Equal((1f, 0.55f), (At(0.1f).GetFloat("_GlowIntensity"), MathF.Round(look.GetFloat("_GlowSpread"), 4)));
        Assert.Equal(0.15f, At(0.8f).GetFloat("_GlowIntensity"), 3);
        animator.ResetState();
        animator.ApplyTo(look, style, null);
        Assert.Equal(1, look.GetFloat("_GlowIntensity"));
    }

    [Theory]
    [InlineData(4.5f, false, 0.5f)]
    [InlineData(7.5f, true, 0.5f)]
    [InlineData(3.9f, false, 0.3f)]
    [InlineData(3.9f, true, 0.7f)]
    public void Colours_run_through_the_rainbow(float time, bool pingPong, float place)
    {
        animator.animations = GlowAnimation.ColorCycle;
        animator.colorCycle.pingPong = pingPong;
        var (expected, seen) = (GlowAnimator.CreateRainbowGradient().Evaluate(place), At(time).GetColor("_GlowColor"));
        Assert.Equal((expected.R, expected.G, expected.B, 0.5f), (seen.R, seen.G, seen.B, seen.A), Nearly);
    }

    static bool Nearly((float, float, float, float) a, (float, float, float, float) b) =>
        Vector4.Distance(new(a.Item1, a.Item2, a.Item3, a.Item4), new(b.Item1, b.Item2, b.Item3, b.Item4)) < 0.001f;

    [Fact]
    public void Each_glow_flickers_by_itself()
    {
        animator.animations = GlowAnimation.Flicker;
        float[] Light(int seed)
        {
            animator.Initialize(seed);
            return [.. Enumerable.Range(0, 200).Select(i => At(i * 0.05f).GetFloat("_GlowIntensity"))];
        }

        var (one, other) = (Light(1), Light(2));
        Assert.True(one.Min() >= 0.4f && one.Max() <= 1 && one.Max() - one.Min() > 0.25f, $"{one.Min()} to {one.Max()}");
        Assert.Contains(one.Zip(other), both => MathF.Abs(both.First - both.Second) > 0.1f);
        Assert.Equal(one, Light(1));
    }
}
