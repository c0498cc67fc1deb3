namespace NSTutorial.View;

using NSLocalization.View;

/// <summary>Words in any language: where the label's own font lacks letters, that of the player's language lends them, equally large.</summary>
sealed class SpokenText(Label label)
{
    readonly Font font = label.Font ?? Fonts.Default;
    readonly Material? material = label.Material;
    readonly float size = label.FontSize;

    public void Show(string text)
    {
        var chosen = font.CanShow(text) ? font : FontPackages.Instance.FontPackage.FontAsset ?? font;
        if (label.Font != chosen)
        {
            label.Font = chosen;
            if (chosen == font) label.Material = material;
            label.FontSize = size * font.FaceScale / chosen.FaceScale;
        }
        label.Text = text;
    }
}
