namespace Vantora.FloatingButton;

using Hollix;

/// <summary>Gives the shake detector one reading a frame, on devices that can feel one.</summary>
sealed class FloatingButtonShakeFeed
{
    readonly ShakeDetectionState _shakeState = new();
    ShakeDetectionConfig _shakeConfig = new();
    Func<ShakeDetectionState, ShakeDetectionSample, ShakeDetectionConfig, bool> _shakeEvaluator = ShakeDetector.Detect;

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
        if (_shakeEvaluator(_shakeState, sample, _shakeConfig))
            Shaken?.Invoke();
    }
}
