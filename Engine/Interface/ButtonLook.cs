namespace Hollix;

/// <summary>Which frames and changes a button shows in its states. The theme has one for each style.</summary>
public sealed record ButtonLook(string Frame, string? Pressed = null, string? Disabled = null)
{
    /// <summary>How far the content moves down with the face.</summary>
    public float Shift { get; init; } = 4;
    /// <summary>Added light under the pointer.</summary>
    public float Hover { get; init; } = 0.06f;
    public Color? DisabledText { get; init; }
    public float DisabledIcon { get; init; } = 0.45f;
    /// <summary>The main action of its view, which Enter presses.</summary>
    public bool IsMain { get; init; }

    internal static readonly ButtonLook None = new("");

    /// <summary>The frame of a state if it was drawn, else the usual one.</summary>
    internal static Sprite? Choose(string? ofState, string usual) => Sprites.Find(ofState != null && Sprites.Exists(ofState) ? ofState : usual);
}
