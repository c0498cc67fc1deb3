namespace Vantora.FloatingButton;

/// <summary>A linear fade. Idle, it reports the value it ended at.</summary>
public struct FloatingButtonAlphaAnimator(float duration)
{
    readonly float _duration = duration;
    float _from;
    float _to;
    float _elapsed;
    bool _isAnimating;

    public readonly bool IsAnimating => _isAnimating;

    public void Begin(float from, float to)
    {
        _from = from;
        _to = to;
        _elapsed = 0;
        _isAnimating = true;
    }

    /// <summary>True when the fade was running as the call began.</summary>
    public bool Tick(float deltaTime, out float alpha)
    {
        alpha = _to;
        if (!_isAnimating)
            return false;

        _elapsed += deltaTime;
        _isAnimating = _elapsed < _duration;
        if (_isAnimating)
            alpha = _from + _elapsed / _duration * (_to - _from);
        return true;
    }

    /// <summary>Stops where it is: the view keeps the value it last received.</summary>
    public void Cancel() => _isAnimating = false;
}
