namespace Vantora.FloatingButton;

public sealed class ShakeDetectionConfig
{
    /// <summary>A sample is strong when its acceleration, gravity included, exceeds this many m/s².</summary>
    public float AccelerationThreshold { get; set; } = 13;
    public float WindowDurationSeconds { get; set; } = 0.25f;
    public float MinWindowDurationSeconds { get; set; } = 0.1f;
    /// <summary>Share of strong samples that makes a shake.</summary>
    public float ShakeRatio { get; set; } = 0.33f;
    public int MinSampleCount { get; set; } = 4;
    public float ShakeCooldownSeconds { get; set; } = 1;
}

/// <summary>One reading of the accelerometer, in m/s², with the seconds since the game started.</summary>
public sealed class ShakeDetectionSample
{
    public float AccelerationX { get; set; }
    public float AccelerationY { get; set; }
    public float AccelerationZ { get; set; }
    public float TimeSeconds { get; set; }
}
