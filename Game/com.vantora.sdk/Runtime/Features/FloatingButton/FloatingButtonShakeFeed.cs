/*
 * Each Tick reads the accelerometer, passes the reading and its time to a replaceable evaluator,
 * and raises Shaken when that answers true. What the evaluator remembers between readings lives in
 * one state object, which Configure clears whenever the config and evaluator are set. In
 * development a shake also opens a window of three seconds in which later ticks log the raw
 * acceleration.
 */
namespace Vantora.FloatingButton;

using Hollix;

/// <summary>Gives the shake detector one reading a frame, on devices that can feel one.</summary>
sealed class FloatingButtonShakeFeed
{
    const float ShakeAccelLogWindowSeconds = 3, ShakeAccelLogIntervalSeconds = 0.25f;

    readonly ShakeDetectionState _shakeState = new();
    ShakeDetectionConfig _shakeConfig = new();
    Func<ShakeDetectionState, ShakeDetectionSample, ShakeDetectionConfig, bool> _shakeEvaluator = ShakeDetector.Detect;

    /// <summary>
    /// With frame times at zero or above, -1 keeps the log closed until a first shake moves it.
    /// </summary>
    float _shakeAccelLogUntilTimeSeconds = -1;
    float _nextShakeAccelLogTimeSeconds;

    public event Action? Shaken;

    public void Configure(ShakeDetectionConfig? config, Func<ShakeDetectionState, ShakeDetectionSample, ShakeDetectionConfig, bool>? evaluator)
    {
        _shakeConfig = config ?? new ShakeDetectionConfig();
        _shakeEvaluator = evaluator ?? ShakeDetector.Detect;
        _shakeState.Clear(resetCooldown: true, _shakeConfig.ShakeCooldownSeconds);
    }

    public void Tick()
    {
        if (!SdkManager.InputCompatibility.HasAccelerometer())
            return;
        var acceleration = SdkManager.InputCompatibility.GetAcceleration();
        var sample = new ShakeDetectionSample
        {
            AccelerationX = acceleration.X,
            AccelerationY = acceleration.Y,
            AccelerationZ = acceleration.Z,
            TimeSeconds = (float)FrameTime.UnscaledNow,
        };
        // Logging runs before detection, so the window a shake opens begins to show with the next
        // tick's reading.
        LogAfterShake(sample);
        if (!_shakeEvaluator(_shakeState, sample, _shakeConfig))
            return;
        (_shakeAccelLogUntilTimeSeconds, _nextShakeAccelLogTimeSeconds) = (sample.TimeSeconds + ShakeAccelLogWindowSeconds, sample.TimeSeconds);
        if (App.IsDevelopment)
            Log.Info(FormattableString.Invariant($"[VANTORA SDK] Shake detected → logging acceleration for {ShakeAccelLogWindowSeconds:F1}s"));
        Shaken?.Invoke();
    }

    /// <summary>Developers see how a device feels when it is shaken.</summary>
    void LogAfterShake(ShakeDetectionSample sample)
    {
        // A shake at t=10 allows entries up to t=13; after one at 10.02 the next waits until
        // 10.27.
        if (!App.IsDevelopment || sample.TimeSeconds > _shakeAccelLogUntilTimeSeconds || sample.TimeSeconds < _nextShakeAccelLogTimeSeconds)
            return;
        _nextShakeAccelLogTimeSeconds = sample.TimeSeconds + ShakeAccelLogIntervalSeconds;
        var (x, y, z) = (sample.AccelerationX, sample.AccelerationY, sample.AccelerationZ);
        Log.Info(FormattableString.Invariant(
            $"[VANTORA SDK] Shake accel=({x:F4},{y:F4},{z:F4}) |a|={MathF.Sqrt(x * x + y * y + z * z):F4} t={sample.TimeSeconds:F3}"));
    }
}
