namespace NSLocalization.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSLocalization.Model;

/// <summary>A caption on the picture of an offer, placed and written as its table says.</summary>
public sealed class LocalizedLabelView : UIView
{
    Label? text;

    public void Setup(LocalizedLabel label)
    {
        text ??= Require<Label>();
        text.FontSize = label.fontSize;
        text.Italic = label.italic;
        if (!string.IsNullOrEmpty(label.fontColor))
        {
            if (TryGetColor(label.fontColor, out var color)) text.Color = color;
            else Log.Warning($"LocalizedLabel '{label.GetID()}': unknown font color '{label.fontColor}'.");
        }
        text.SetLocalize(label.GetID());
        (Rect.AnchoredPosition, Rect.SizeDelta) = (label.anchoredPosition, label.sizeDelta);
        Show();
    }

    /// <summary>A colour of the game, else one written as in a web page, with or without its "#".</summary>
    public static bool TryGetColor(string fontColor, out Color color)
    {
        if (ColorRepository.Instance.GetByID(fontColor) is not { } known) return Color.TryParse(fontColor, out color) || Color.TryParse("#" + fontColor, out color);
        color = known.Value;
        return true;
    }
}
