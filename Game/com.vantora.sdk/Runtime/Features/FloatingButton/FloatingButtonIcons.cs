/*
 * Finds the picture of the account button for a style: the loader asks its one icon set for the
 * name and then looks the sprite up.
 */
namespace Vantora.FloatingButton;

using Hollix;

/// <summary>The four looks of the account button, by the names of their pictures.</summary>
public sealed record FloatingButtonIconSet(string DarkPrimary, string DarkSecondary, string LightPrimary, string LightSecondary)
{
    /// <summary>
    /// DarkPrimary also serves for values that the enum doesn't define, so this doesn't throw.
    /// </summary>
    public string GetIcon(SdkFloatingActionButtonStyle style) => style switch
    {
        SdkFloatingActionButtonStyle.DarkSecondary => DarkSecondary,
        SdkFloatingActionButtonStyle.LightPrimary => LightPrimary,
        SdkFloatingActionButtonStyle.LightSecondary => LightSecondary,
        _ => DarkPrimary,
    };
}

public static class FloatingButtonIconLoader
{
    static readonly FloatingButtonIconSet s_icons = new(
        "account-button-dark-primary", "account-button-dark-secondary", "account-button-light-primary", "account-button-light-secondary");

    public static Sprite? LoadIcon(SdkFloatingActionButtonStyle style)
    {
        var icon = s_icons.GetIcon(style);
        // Checked first so that a missing picture leads to a warning and null. The caller must be
        // ready for a button without an icon.
        if (Sprites.Exists(icon))
            return Sprites.Find(icon);
        Log.Warning($"[VANTORA SDK] Floating button icon not found: '{style}'");
        return null;
    }
}
