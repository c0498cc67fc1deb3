namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>A button in one of two states: a tab, a switch. Off, it is quieter.</summary>
public class OnOffButton : UIView
{
    [Authored] Button button;
    [Authored] Image buttonImage;
    [Authored] Sprite buttonSpriteOn, buttonSpriteOff;
    [Authored, Optional] SceneObject? iconSpriteOn, iconSpriteOff;
    [Authored, Optional] Label? caption;
    Action? tapAction;

    protected Label? Caption => caption;

    public void SetOn() => Set(true);
    public void SetOff() => Set(false);

    void Set(bool on)
    {
        buttonImage.Sprite = on ? buttonSpriteOn : buttonSpriteOff;
        // An open tab is one surface with what it opened, so the pointer lights up nothing that is seen.
        button.Target = on ? button.Require<Image>() : buttonImage;
        if (caption != null) caption.Color = Theme.Current.Colour(on ? "ink" : "ink-soft");
        iconSpriteOn?.SetActive(on);
        iconSpriteOff?.SetActive(!on);
    }

    public bool IsInteractable => button.Interactable;
    public void SetInteractable(bool interactable) => button.Interactable = interactable;
    public void SetupTapAction(Action tapAction) => this.tapAction = tapAction;
    protected void OnTap() => tapAction?.Invoke();
}
