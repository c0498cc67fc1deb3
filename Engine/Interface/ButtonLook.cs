namespace Hollix;

/// <summary>The frames of a button. The theme has one look for each style.</summary>
public sealed record ButtonLook(string Frame, string? Pressed = null, string? Disabled = null)
{
    /// <summary>The main action of its view, which Enter presses.</summary>
    public bool IsMain { get; init; }

    /// <summary>The frame of a state if it was drawn, else the usual one.</summary>
    internal static Sprite? Choose(string? ofState, string usual) =>
        Sprites.Find(ofState != null && Sprites.Exists(ofState) ? ofState : usual);
}
