namespace Vantora.FloatingButton;

/// <summary>A linear slide. Idle, it reports the point it ended at.</summary>
public struct FloatingButtonPositionAnimator(float duration)
{
    readonly float _duration = duration;
    float _fromX;
    float _fromY;
    float _toX;
    float _toY;
    float _elapsed;
    bool _isAnimating;

    public readonly bool IsAnimating => _isAnimating;

    public void Begin(float fromX, float fromY, float toX, float toY)
    {
        _fromX = fromX;
        _fromY = fromY;
        _toX = toX;
        _toY = toY;
        _elapsed = 0;
        _isAnimating = true;
    }

    /// <summary>True when the slide was running as the call began.</summary>
    public bool Tick(float deltaTime, out float x, out float y)
    {
        (x, y) = (_toX, _toY);
        if (!_isAnimating)
            return false;

        _elapsed += deltaTime;
        _isAnimating = _elapsed < _duration;
        if (_isAnimating)
        {
            var t = _elapsed / _duration;
            (x, y) = (_fromX + t * (_toX - _fromX), _fromY + t * (_toY - _fromY));
        }
        return true;
    }

    /// <summary>Stops where it is: the view keeps the point it last received.</summary>
    public void Cancel() => _isAnimating = false;
}
