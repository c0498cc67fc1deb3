namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>A button in one of two states: a tab, a switch.</summary>
public class OnOffButton : UIView
{
    [Authored] Button button;
    [Authored] Image buttonImage;
    [Authored] Sprite buttonSpriteOn, buttonSpriteOff;
    [Authored, Optional] SceneObject? iconSpriteOn, iconSpriteOff;
    Action? tapAction;

    public void SetOn() => Set(true);
    public void SetOff() => Set(false);

    void Set(bool on)
    {
        buttonImage.Sprite = on ? buttonSpriteOn : buttonSpriteOff;
        iconSpriteOn?.SetActive(on);
        iconSpriteOff?.SetActive(!on);
    }

    public void SetInteractable(bool interactable) => button.Interactable = interactable;
    public void SetupTapAction(Action tapAction) => this.tapAction = tapAction;
    protected void OnTap() => tapAction?.Invoke();
}
