namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>A way out of the shop. Whoever locks it switches its button off; when that is over it opens with a small jump.</summary>
public sealed class MenuButton : UIView
{
    const float Pale = 0.6f;

    [Authored] Image picture, shape;
    [Authored] SceneObject locked, open, dot;
    [Authored] Label caption, levelText;
    Button button;

    protected override void WhenCreated()
    {
        button = Require<Button>();
        shape.Sprite = picture.Sprite;
    }

    /// <summary>What opens it, in place of its name.</summary>
    public void ShowLevel(int level) => levelText.SetLocalize("ReachLevel", $"{level}");

    protected override void AfterFrame()
    {
        if (open.ActiveSelf == button.Interactable) return;
        open.SetActive(button.Interactable);
        locked.SetActive(!button.Interactable);
        // Nothing calls from behind a lock.
        dot.SetActive(button.Interactable);
        caption.Object.SetActive(button.Interactable || levelText.Text.Length == 0);
        caption.Color = caption.Color.WithAlpha(button.Interactable ? 1 : Pale);
        if (button.Interactable) open.Require<Animator>().SetTrigger("Open");
    }
}
