namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>A picture with a text: a count, a price, a reward.</summary>
public class ImageText : UIView
{
    [Authored] Image image;
    [Authored] Label text;

    public Image Image => image;
    public Label Text => text;

    public void Setup(string text, string imageId)
    {
        SetupText(text);
        SetupImage(imageId);
    }

    /// <summary>The text is asked for again after a change of language.</summary>
    public void Setup(Func<string> textProvider, string imageId)
    {
        SetupImage(imageId);
        text.SetLocalize(textProvider);
    }

    public void SetupImage(string imageId)
    {
        Show();
        image.LoadSprite(imageId);
    }

    public void SetupText(string text)
    {
        Show();
        this.text.Text = text;
    }

    public void SetupLocalizedText(string key)
    {
        Show();
        text.SetLocalize(key);
    }
}
