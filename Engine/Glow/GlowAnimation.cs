namespace Hollix;

/// <summary>They can be combined.</summary>
[Flags]
public enum GlowAnimation { None = 0, Pulse = 1, Heartbeat = 2, Flicker = 4, ColorCycle = 8, Orbit = 16, Sweep = 32 }

public sealed record PulseSettings
{
    public float frequency = 0.8f;
    public float minIntensity = 0.35f;
    /// <summary>Spread that is added at the peak.</summary>
    public float spreadBoost = 0.25f;
}

public sealed record HeartbeatSettings
{
    public float beatsPerMinute = 70;
    public float minIntensity = 0.3f;
    public float spreadBoost = 0.3f;
    public float secondBeatStrength = 0.6f;
}

public sealed record FlickerSettings
{
    public float speed = 6;
    public float minIntensity = 0.4f;
}

public sealed record ColorCycleSettings
{
    public Gradient? gradient = GlowAnimator.CreateRainbowGradient();
    /// <summary>Seconds for the whole gradient.</summary>
    public float duration = 3;
    /// <summary>There and back instead of from the start again.</summary>
    public bool pingPong;
}

/// <summary>Highlights that run round the shape.</summary>
public sealed record OrbitSettings
{
    public float revolutionsPerSecond = 0.5f;
    public int highlightCount = 1;
    /// <summary>Higher is narrower.</summary>
    public float sharpness = 8;
    public float boost = 1.5f;
    /// <summary>What is left of the glow away from them.</summary>
    public float baseIntensity = 0.4f;
    public bool clockwise = true;
}

/// <summary>A band of light that crosses the shape.</summary>
public sealed record SweepSettings
{
    /// <summary>Degrees; 0 runs from left to right.</summary>
    public float angle = -20;
    public float duration = 0.8f;
    /// <summary>Seconds between two of them.</summary>
    public float interval = 1.5f;
    /// <summary>Without it one runs each time it is asked for.</summary>
    public bool loop = true;
    /// <summary>As a part of the shape's longer side.</summary>
    public float width = 0.12f;
    public float boost = 1.5f;
    public float baseIntensity = 1;
    /// <summary>Light on the shape itself while the band passes.</summary>
    public float spriteShine = 0.6f;
}
