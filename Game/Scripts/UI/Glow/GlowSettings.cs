namespace NSCopperKettle.View;

[Flags]
public enum GlowAnimation { None = 0, Pulse = 1, Heartbeat = 2, Flicker = 4, ColorCycle = 8, Orbit = 16, Sweep = 32 }

// Each animation's own settings. Intensities multiply that of the style; spreads are added to it.

public sealed class PulseSettings
{
    public float frequency = 0.8f, minIntensity = 0.35f, spreadBoost = 0.25f;
}

public sealed class HeartbeatSettings
{
    public float beatsPerMinute = 70, minIntensity = 0.3f, spreadBoost = 0.3f, secondBeatStrength = 0.6f;
}

public sealed class FlickerSettings
{
    public float speed = 6, minIntensity = 0.4f;
}

public sealed class ColorCycleSettings
{
    public Gradient? gradient = GlowAnimator.CreateRainbowGradient();
    public float duration = 3;
    /// <summary>Forward and back instead of from the start again.</summary>
    public bool pingPong;
}

public sealed class OrbitSettings
{
    public float revolutionsPerSecond = 0.5f;
    public int highlightCount = 1;
    /// <summary>Higher makes a highlight narrower.</summary>
    public float sharpness = 8;
    public float boost = 1.5f, baseIntensity = 0.4f;
    public bool clockwise = true;
}

public sealed class SweepSettings
{
    /// <summary>0 runs from the left to the right.</summary>
    public float angle = -20;
    public float duration = 0.8f, interval = 1.5f;
    /// <summary>Without it, each pass is asked for.</summary>
    public bool loop = true;
    /// <summary>Of the band, as a part of the shape.</summary>
    public float width = 0.12f;
    public float boost = 1.5f, baseIntensity = 1;
    /// <summary>Light on the shape itself as the band passes.</summary>
    public float spriteShine = 0.6f;
}

/// <summary>Colours by place, from 0 to 1.</summary>
public sealed class Gradient(params (float At, Color Color)[] keys)
{
    public Color Evaluate(float at)
    {
        var next = Array.FindIndex(keys, k => k.At >= at);
        if (next <= 0) return keys[next < 0 ? ^1 : 0].Color;
        var (from, to) = (keys[next - 1], keys[next]);
        return Color.Lerp(from.Color, to.Color, (at - from.At) / (to.At - from.At));
    }
}
