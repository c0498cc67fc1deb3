namespace Hollix;

/// <summary>How controls show what is done to them, the same for all; the theme says it.</summary>
public sealed record ControlStates
{
    /// <summary>How far the content moves down with a pressed face.</summary>
    public float Shift { get; init; } = 4;
    /// <summary>Added light under the pointer.</summary>
    public float Hover { get; init; } = 0.06f;
    public Color? DisabledText { get; init; }
    public float DisabledIcon { get; init; } = 0.45f;
    public string FocusFrame { get; init; } = "focus-ring";
    /// <summary>So much larger than the control on every side.</summary>
    public float FocusGrow { get; init; } = 8;
}
