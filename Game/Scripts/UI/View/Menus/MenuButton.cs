namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>A way out of the shop. Whoever locks it switches its button off; when that is over it opens with a small jump.</summary>
public sealed class MenuButton : UIView
{
    [Authored] Image picture, shape;
    [Authored] SceneObject locked, open, dot;
    [Authored] Label levelText;
    Button button;

    protected override void WhenCreated()
    {
        button = Require<Button>();
        shape.Sprite = picture.Sprite;
    }

    /// <summary>What opens it, under its shape.</summary>
    public void ShowLevel(int level) => levelText.SetLocalize("ReachLevel", $"{level}");

    protected override void AfterFrame()
    {
        if (open.ActiveSelf == button.Interactable) return;
        open.SetActive(button.Interactable);
        locked.SetActive(!button.Interactable);
        // Nothing calls from behind a lock.
        dot.SetActive(button.Interactable);
        if (button.Interactable) open.Require<Animator>().SetTrigger("Open");
    }
}
