/*
 * Turns a moment of the clock into the numbers a glow's material needs. Evaluate works out the
 * running effects and leaves the results in the animated fields; ApplyTo then mixes them with the
 * style and writes them to the material. As the two are apart, a changed style can be written
 * again without moving the clock. Intensities of several effects multiply and their spreads add
 * up, so they can run together. Initialize sets the flicker's seed and forgets an asked-for sweep.
 */
namespace NSCopperKettle.View;

using System.Numerics;

/// <summary>
/// Lets a glow pulse, beat, flicker, change its colour, circle its shape and sweep over it. All follow the clock, so equal glows
/// move in step; only the flicker is each one's own. It changes no mesh and no blurred picture.
/// </summary>
public sealed class GlowAnimator : ICopied
{
    /// <summary>
    /// The heartbeat's phases and width are parts of one beat: at 70 beats per minute a beat takes
    /// 0.86 seconds, so the second thump follows the first by 0.2 of that, about 0.17 seconds.
    /// </summary>
    const float FullCycleRadians = 6.2831855f, SecondsPerMinute = 60, HeartbeatFirstBeatPhase = 0.1f, HeartbeatSecondBeatPhase = 0.3f,
        HeartbeatBeatWidth = 0.065f, FlickerDetailFrequencyMultiplier = 3.7f, FlickerDetailWeight = 0.3f, SweepBandReachMultiplier = 2.5f,
        SweepIdleDistanceMultiplier = 3, DefaultCenteredHalfExtent = 0.5f, MinimumRectSide = 0.0001f;
    const int FlickerSeedRange = 1000, FlickerSeedMask = 65535;

    public GlowAnimation animations;
    public bool useUnscaledTime = true;
    public PulseSettings pulse = new();
    public HeartbeatSettings heartbeat = new();
    public FlickerSettings flicker = new();
    public ColorCycleSettings colorCycle = new();
    public OrbitSettings orbit = new();
    public SweepSettings sweep = new();

    /// <summary>
    /// Minus infinity means that no sweep was asked for: the time since then is infinite, so
    /// UpdateSweep finds no pass under way.
    /// </summary>
    float animatedIntensityFactor = 1, animatedSpreadOffset, animatedOrbitCount, sweepTriggerTime = float.NegativeInfinity, flickerSeed;
    bool hasAnimatedColor;
    Color animatedColor;
    Vector4 animatedOrbit, animatedSweep, animatedSweepDirection;

    public float IntensityFactor => animatedIntensityFactor;
    public float SpreadOffset => animatedSpreadOffset;
    /// <summary>None without a colour cycle.</summary>
    public Color? CycledColor => hasAnimatedColor ? animatedColor : null;
    /// <summary>Angle, sharpness, boost and base.</summary>
    public Vector4 OrbitValues => animatedOrbit;
    /// <summary>Place, width, boost and base.</summary>
    public Vector4 SweepValues => animatedSweep;

    public bool HasSpriteShine => animations.HasFlag(GlowAnimation.Sweep) && sweep.spriteShine > 0;

    public void Initialize(int seedSource)
    {
        // The mask drops the sign before the remainder is taken, so the seed lies from 0 to 999
        // for a negative source too: -1 becomes 65535 and then 535.
        flickerSeed = (seedSource & FlickerSeedMask) % FlickerSeedRange;
        sweepTriggerTime = float.NegativeInfinity;
        ResetState();
    }

    public float GetTime() => (float)(useUnscaledTime ? FrameTime.UnscaledNow : FrameTime.Now);
    /// <summary>One pass of a sweep that doesn't repeat.</summary>
    public void TriggerSweep() => sweepTriggerTime = GetTime();

    /// <summary>
    /// Brings back the plain look until the next Evaluate. The orbit and sweep vectors keep their
    /// last values; only the count and the direction go to zero, just as Evaluate leaves them when
    /// those effects are off.
    /// </summary>
    public void ResetState()
    {
        hasAnimatedColor = false;
        animatedOrbitCount = animatedSpreadOffset = 0;
        animatedIntensityFactor = 1;
        animatedSweepDirection = Vector4.Zero;
    }

    public void Evaluate(float time, Color baseColor, Vector2 rectSize, float extent)
    {
        var (factor, spread) = (1f, 0f);
        if (animations.HasFlag(GlowAnimation.Pulse))
        {
            // A wave from 0 to 1 that starts at its lowest: at 0.8 per second the beat is 0 at
            // time 0 and 1 after 0.625 seconds.
            var beat = 0.5f - 0.5f * MathF.Cos(FullCycleRadians * pulse.frequency * time);
            spread += pulse.spreadBoost * beat;
            factor *= Blend(pulse.minIntensity, beat);
        }
        if (animations.HasFlag(GlowAnimation.Heartbeat))
        {
            var phase = Fraction(heartbeat.beatsPerMinute * time / SecondsPerMinute);
            // The stronger of the two bumps counts, not their sum, so where they overlap the beat
            // doesn't rise above the higher one.
            var beat = Math.Max(
                GaussianBump(phase, HeartbeatFirstBeatPhase, HeartbeatBeatWidth),
                heartbeat.secondBeatStrength * GaussianBump(phase, HeartbeatSecondBeatPhase, HeartbeatBeatWidth));
            spread += heartbeat.spreadBoost * beat;
            factor *= Blend(heartbeat.minIntensity, beat);
        }
        if (animations.HasFlag(GlowAnimation.Flicker))
        {
            var t = flicker.speed * time;
            // Slow noise gives 0.7 of the flicker and faster noise 0.3, which together stay within
            // 0 to 1. The added 1000 puts the fast noise on rows that no slow seed uses, so the
            // two don't run alike.
            factor *= Blend(flicker.minIntensity, (1 - FlickerDetailWeight) * Noise.At(t, flickerSeed)
                + FlickerDetailWeight * Noise.At(t * FlickerDetailFrequencyMultiplier, flickerSeed + FlickerSeedRange));
        }
        CycleColor(time, baseColor);
        animatedOrbitCount = 0;
        if (animations.HasFlag(GlowAnimation.Orbit))
        {
            var angle = FullCycleRadians * orbit.revolutionsPerSecond * time * (orbit.clockwise ? -1 : 1);
            // Brings the angle into one turn. Floor rounds down, so clockwise angles work as well:
            // -1 becomes about 5.28.
            angle -= FullCycleRadians * MathF.Floor(angle / FullCycleRadians);
            animatedOrbit = new Vector4(angle, orbit.sharpness, orbit.boost, orbit.baseIntensity);
            animatedOrbitCount = orbit.highlightCount;
        }
        if (animations.HasFlag(GlowAnimation.Sweep)) UpdateSweep(time, rectSize, extent);
        else animatedSweepDirection = Vector4.Zero;
        (animatedIntensityFactor, animatedSpreadOffset) = (factor, spread);
    }

    /// <summary>
    /// Part 0 gives the least and part 1 gives full intensity: a least of 0.35 at part 0.5 gives
    /// 0.675.
    /// </summary>
    static float Blend(float least, float part) => least + (1 - least) * Math.Clamp(part, 0, 1);
    static float Fraction(float value) => Math.Clamp(value - MathF.Floor(value), 0, 1);

    /// <summary>
    /// 1 at the centre, and about 0.37 one width to either side.
    /// </summary>
    public static float GaussianBump(float phase, float center, float width) => MathF.Exp(-((phase - center) / width) * ((phase - center) / width));

    void CycleColor(float time, Color baseColor)
    {
        hasAnimatedColor = animations.HasFlag(GlowAnimation.ColorCycle) && colorCycle.gradient != null;
        if (!hasAnimatedColor) return;
        var turns = time / colorCycle.duration;
        // Forward and back takes two durations: after 0.5, 1 and 1.5 turns the place is 0.5, 1 and
        // 0.5. Otherwise it jumps from the end to the start.
        var at = colorCycle.pingPong ? 1 - MathF.Abs(Math.Clamp(turns - 2 * MathF.Floor(turns / 2), 0, 2) - 1) : Fraction(turns);
        var color = colorCycle.gradient!.Evaluate(at);
        // The alphas multiply, so a faint glow stays faint while its colour changes.
        animatedColor = color.WithAlpha(baseColor.A * color.A);
    }

    /// <summary>The band runs through a frame whose middle is 0 and whose longer side is 1.</summary>
    void UpdateSweep(float time, Vector2 rectSize, float extent)
    {
        var (sin, cos) = MathF.SinCos(sweep.angle * MathF.PI / 180);
        var longer = Math.Max(rectSize.X, rectSize.Y);
        // A shape of 200 by 100 has half sides of 0.5 and 0.25. Without a size yet, a square is
        // assumed, which avoids dividing by zero.
        var half = longer > MinimumRectSide ? rectSize / 2 / longer : new Vector2(DefaultCenteredHalfExtent);
        // How far from the middle the band must start to be wholly outside: the half sides seen
        // along its direction, the glow around them, and 2.5 band widths. For 200 by 100 at angle
        // 0, with extent 20 and width 0.12, that is 0.5 + 0.1 + 0.3 = 0.9.
        var reach = MathF.Abs(sin) * half.Y + MathF.Abs(cos) * half.X + (longer > MinimumRectSide ? extent / longer : 0) + SweepBandReachMultiplier * sweep.width;
        var period = sweep.duration + sweep.interval;
        // A loop counts from the start of its period, pause included; a single pass counts from
        // when it was asked for.
        var passed = sweep.loop ? Math.Clamp(time - period * MathF.Floor(time / period), 0, period) : time - sweepTriggerTime;
        var part = passed / sweep.duration;
        // The pass starts and ends gently. During the pause, or when none is asked for, the band
        // waits at three times the reach, off the shape.
        var position = part is >= 0 and <= 1 ? -reach + 2 * reach * (3 * part * part - 2 * part * part * part) : SweepIdleDistanceMultiplier * reach;
        animatedSweep = new Vector4(position, sweep.width, sweep.boost, sweep.baseIntensity);
        animatedSweepDirection = new Vector4(cos, sin, 1, sweep.spriteShine);
    }

    /// <summary>
    /// Without a material nothing happens, so callers needn't check whether one exists yet. The
    /// spread is limited after the animation is added, so a pulse can't push it past the maximum.
    /// </summary>
    public void ApplyTo(Material? material, GlowStyle style, Texture? glowTexture)
    {
        if (material == null) return;
        material.Set("_GlowTex", glowTexture);
        material.Set("_GlowColor", hasAnimatedColor ? animatedColor : style.color);
        material.Set("_GlowIntensity", style.intensity * animatedIntensityFactor);
        material.Set("_GlowSpread", Math.Min(style.spread + animatedSpreadOffset, GlowStyle.MaxSpread));
        material.Set("_GlowAdditive", style.additive);
        material.Set("_GlowKnockout", style.knockout ? 1f : 0);
        material.Set("_GlowExtent", style.size);
        material.Set("_GlowOrbit", animatedOrbit);
        material.Set("_GlowOrbitCount", animatedOrbitCount);
        material.Set("_GlowSweep", animatedSweep);
        material.Set("_GlowSweepDirection", animatedSweepDirection);
    }

    /// <summary>
    /// The first and last colours are the same, so a cycle that starts over shows no jump.
    /// </summary>
    public static Gradient CreateRainbowGradient() => new(
        (0, new Color(1, 0.3f, 0.3f)), (0.2f, new Color(1, 0.85f, 0.3f)), (0.4f, new Color(0.4f, 1, 0.4f)), (0.6f, new Color(0.3f, 0.85f, 1)),
        (0.8f, new Color(0.75f, 0.4f, 1)), (1, new Color(1, 0.3f, 0.3f)));

    /// <summary>The settings are shared by copies; nobody changes them while the game runs.</summary>
    object ICopied.CopyWith(Func<object, object> lead) => MemberwiseClone();
}
