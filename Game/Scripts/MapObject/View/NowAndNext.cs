namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>A line of a comparison: what a value is now, and what it will be.</summary>
public sealed class NowAndNext : UIView
{
    [Authored] Image icon;
    [Authored] Label labelText, nowText, nextText;

    public void Setup(string spriteId, string labelKey, string now, string next)
    {
        Show();
        icon.LoadSprite(spriteId);
        labelText.SetLocalize(labelKey);
        nowText.Text = now;
        nextText.Text = next;
        nextText.Color = Theme.Current.Colour(now == next ? "ink" : "leaf-text");
    }
}
