namespace Vantora.FloatingButton;

/// <summary>Recognises a shake of the device from one accelerometer reading a frame.</summary>
public static class ShakeDetector
{
    /// <summary>True exactly when this sample completes a shake and the last one is long enough ago.</summary>
    public static bool Detect(ShakeDetectionState state, ShakeDetectionSample sample, ShakeDetectionConfig? config)
    {
        ArgumentNullException.ThrowIfNull(state);
        ArgumentNullException.ThrowIfNull(sample);
        config ??= new ShakeDetectionConfig();

        // The first shake is never held back.
        if (state.LastShakeTime < 0)
            state.LastShakeTime = -config.ShakeCooldownSeconds;

        var time = sample.TimeSeconds;
        Purge(state, time - config.WindowDurationSeconds);
        state.Add(time, IsStrong(sample, config.AccelerationThreshold));

        // A shake held back keeps its samples: it may be reported as soon as the cooldown is over.
        if (!IsShaking(state, config) || time - state.LastShakeTime < config.ShakeCooldownSeconds)
            return false;

        state.LastShakeTime = time;
        state.Clear(resetCooldown: false, config.ShakeCooldownSeconds);
        return true;
    }

    public static void Purge(ShakeDetectionState state, float cutoff)
    {
        while (state.Oldest != null && state.Oldest.TimestampSeconds < cutoff)
            state.RemoveOldest();
    }

    public static bool IsShaking(ShakeDetectionState state, ShakeDetectionConfig config) =>
        state is { Oldest: { } oldest, Newest: { } newest }
        && state.SampleCount >= config.MinSampleCount
        && newest.TimestampSeconds - oldest.TimestampSeconds >= config.MinWindowDurationSeconds
        && state.AcceleratingCount >= MathF.Ceiling(config.ShakeRatio * state.SampleCount);

    static bool IsStrong(ShakeDetectionSample sample, float threshold)
    {
        var (x, y, z) = (sample.AccelerationX, sample.AccelerationY, sample.AccelerationZ);
        return x * x + y * y + z * z > threshold * threshold;
    }
}
