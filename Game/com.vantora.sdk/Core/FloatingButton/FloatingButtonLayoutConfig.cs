namespace Vantora.FloatingButton;

public struct FloatingButtonLayoutConfig
{
    /// <summary>Size in units of the overlay canvas.</summary>
    public float ButtonWidth;
    public float ButtonHeight;
    /// <summary>Share of the button that stays inside the safe edge while docked.</summary>
    public float EdgeVisibleRatio;
    public float EdgeIdleAlpha;
    public float ActivatedAlpha;
    /// <summary>How far an activated button slides inward, in screen pixels.</summary>
    public float ActivationOffset;
    /// <summary>Length of every slide and fade, in seconds.</summary>
    public float TransitionDuration;

    public static FloatingButtonLayoutConfig Default => new()
    {
        ButtonWidth = 90,
        ButtonHeight = 90,
        EdgeVisibleRatio = 0.75f,
        EdgeIdleAlpha = 0.5f,
        ActivatedAlpha = 1,
        ActivationOffset = 90,
        TransitionDuration = 0.2f,
    };
}
