namespace Hollix;

using System.Numerics;

/// <summary>
/// Lets a glow live. All animations follow the clock, so equal glows move in step; only their flicker differs. It writes values of
/// the material and touches neither the mesh nor the blurred shape.
/// </summary>
public sealed class GlowAnimator : ICopied
{
    const float FullCycleRadians = MathF.Tau, SecondsPerMinute = 60;
    const float HeartbeatFirstBeatPhase = 0.1f, HeartbeatSecondBeatPhase = 0.3f, HeartbeatBeatWidth = 0.065f;
    const float FlickerDetailFrequencyMultiplier = 3.7f, FlickerDetailWeight = 0.3f;
    const int FlickerSeedRange = 1000, FlickerSeedMask = 65535;
    const float SweepBandReachMultiplier = 2.5f, SweepIdleDistanceMultiplier = 3, DefaultCenteredHalfExtent = 0.5f, MinimumRectSide = 0.0001f;

    public GlowAnimation animations;
    /// <summary>Goes on while the game is paused or slowed.</summary>
    public bool useUnscaledTime = true;
    public PulseSettings pulse = new();
    public HeartbeatSettings heartbeat = new();
    public FlickerSettings flicker = new();
    public ColorCycleSettings colorCycle = new();
    public OrbitSettings orbit = new();
    public SweepSettings sweep = new();

    float animatedIntensityFactor = 1, animatedSpreadOffset, animatedOrbitCount, flickerSeed;
    float sweepTriggerTime = float.NegativeInfinity;
    Color? animatedColor;
    Vector4 animatedOrbit, animatedSweep, animatedSweepDirection;

    public bool IsAnimating => animations != GlowAnimation.None;
    public bool HasSpriteShine => Has(GlowAnimation.Sweep) && sweep.spriteShine > 0;

    bool Has(GlowAnimation animation) => (animations & animation) != 0;

    public static Gradient CreateRainbowGradient() => new(
        [
            (0, new Color(1, 0.3f, 0.3f)), (0.2f, new Color(1, 0.85f, 0.3f)), (0.4f, new Color(0.4f, 1, 0.4f)),
            (0.6f, new Color(0.3f, 0.85f, 1)), (0.8f, new Color(0.75f, 0.4f, 1)), (1, new Color(1, 0.3f, 0.3f)),
        ],
        [(0, 1), (1, 1)]);

    /// <param name="seedSource">Tells this glow's flicker from others.</param>
    public void Initialize(int seedSource)
    {
        flickerSeed = (seedSource & FlickerSeedMask) % FlickerSeedRange;
        sweepTriggerTime = float.NegativeInfinity;
        ResetState();
    }

    public float GetTime() => (float)(useUnscaledTime ? FrameTime.SinceStart : FrameTime.Now);

    /// <summary>Lets the band of a sweep without loop cross once.</summary>
    public void TriggerSweep() => sweepTriggerTime = GetTime();

    public void ResetState()
    {
        animatedColor = null;
        (animatedIntensityFactor, animatedSpreadOffset, animatedOrbitCount, animatedSweepDirection) = (1, 0, 0, Vector4.Zero);
    }

    /// <param name="rectSize">Of the shape; zero when nobody knows it yet.</param>
    /// <param name="extent">How far the glow reaches around it.</param>
    public void Evaluate(float time, Color baseColor, Vector2 rectSize, float extent)
    {
        var (factor, spread) = (1f, 0f);
        if (Has(GlowAnimation.Pulse))
        {
            var height = 0.5f - 0.5f * MathF.Cos(FullCycleRadians * pulse.frequency * time);
            spread += pulse.spreadBoost * height;
            factor *= Between(pulse.minIntensity, height);
        }
        if (Has(GlowAnimation.Heartbeat))
        {
            var phase = Fraction(heartbeat.beatsPerMinute * time / SecondsPerMinute);
            var beat = Math.Max(
                GaussianBump(phase, HeartbeatFirstBeatPhase, HeartbeatBeatWidth),
                heartbeat.secondBeatStrength * GaussianBump(phase, HeartbeatSecondBeatPhase, HeartbeatBeatWidth));
            spread += heartbeat.spreadBoost * beat;
            factor *= Between(heartbeat.minIntensity, beat);
        }
        if (Has(GlowAnimation.Flicker))
        {
            var at = flicker.speed * time;
            factor *= Between(flicker.minIntensity, (1 - FlickerDetailWeight) * Noise.At(at, flickerSeed)
                + FlickerDetailWeight * Noise.At(at * FlickerDetailFrequencyMultiplier, flickerSeed + FlickerSeedRange));
        }
        animatedColor = Has(GlowAnimation.ColorCycle) && colorCycle.gradient is { } gradient ? CycledColor(gradient, time, baseColor) : null;
        animatedOrbitCount = Has(GlowAnimation.Orbit) ? orbit.highlightCount : 0;
        if (Has(GlowAnimation.Orbit))
        {
            var turns = Fraction(orbit.revolutionsPerSecond * time * (orbit.clockwise ? -1 : 1));
            animatedOrbit = new Vector4(FullCycleRadians * turns, orbit.sharpness, orbit.boost, orbit.baseIntensity);
        }
        if (Has(GlowAnimation.Sweep)) UpdateSweep(time, rectSize, extent);
        else animatedSweepDirection = Vector4.Zero;
        (animatedIntensityFactor, animatedSpreadOffset) = (factor, spread);
    }

    static float Between(float least, float part) => least + (1 - least) * Math.Clamp(part, 0, 1);
    static float Fraction(float value) => value - MathF.Floor(value);
    internal static float GaussianBump(float phase, float center, float width) => MathF.Exp(-MathF.Pow((phase - center) / width, 2));

    Color CycledColor(Gradient gradient, float time, Color baseColor)
    {
        var passes = time / colorCycle.duration;
        var color = gradient.Evaluate(colorCycle.pingPong ? 1 - MathF.Abs(2 * Fraction(passes / 2) - 1) : Fraction(passes));
        return color.WithAlpha(baseColor.A * color.A);
    }

    /// <summary>The band moves in a frame whose origin is the shape's middle and whose unit is its longer side.</summary>
    void UpdateSweep(float time, Vector2 rectSize, float extent)
    {
        var (sin, cos) = MathF.SinCos(sweep.angle * MathF.PI / 180);
        var longer = Math.Max(rectSize.X, rectSize.Y);
        var (half, around) = longer > MinimumRectSide ? (rectSize / 2 / longer, extent / longer) : (new Vector2(DefaultCenteredHalfExtent), 0);
        var reach = MathF.Abs(sin) * half.Y + MathF.Abs(cos) * half.X + around + SweepBandReachMultiplier * sweep.width;
        var passed = sweep.loop ? time % (sweep.duration + sweep.interval) : time - sweepTriggerTime;
        var part = passed / sweep.duration;
        var position = part is >= 0 and <= 1 ? reach * (2 * part * part * (3 - 2 * part) - 1) : SweepIdleDistanceMultiplier * reach;
        animatedSweep = new Vector4(position, sweep.width, sweep.boost, sweep.baseIntensity);
        animatedSweepDirection = new Vector4(cos, sin, 1, sweep.spriteShine);
    }

    public void ApplyTo(Material material, GlowStyle style, Texture? glowTexture)
    {
        material.Set(GlowRenderUtility.GlowTextureId, glowTexture);
        material.Set(GlowRenderUtility.GlowColorId, animatedColor ?? style.color);
        material.Set(GlowRenderUtility.GlowIntensityId, style.intensity * animatedIntensityFactor);
        material.Set(GlowRenderUtility.GlowSpreadId, Math.Min(style.spread + animatedSpreadOffset, GlowStyle.MaxSpread));
        material.Set(GlowRenderUtility.GlowAdditiveId, style.additive);
        material.Set(GlowRenderUtility.GlowKnockoutId, style.knockout ? 1 : 0);
        material.Set(GlowRenderUtility.GlowExtentId, style.size);
        material.Set(GlowRenderUtility.GlowOrbitId, animatedOrbit);
        material.Set(GlowRenderUtility.GlowOrbitCountId, animatedOrbitCount);
        material.Set(GlowRenderUtility.GlowSweepId, animatedSweep);
        material.Set(GlowRenderUtility.GlowSweepDirectionId, animatedSweepDirection);
    }

    object ICopied.CopyWith(Func<object, object> lead)
    {
        var copy = (GlowAnimator)MemberwiseClone();
        (copy.pulse, copy.heartbeat, copy.flicker) = (pulse with { }, heartbeat with { }, flicker with { });
        (copy.colorCycle, copy.orbit, copy.sweep) = (colorCycle with { }, orbit with { }, sweep with { });
        return copy;
    }
}
