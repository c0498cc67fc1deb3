namespace NSCopperKettle.Base;

/// <summary>Base of everything on the screen that can be shown and hidden.</summary>
public abstract class UIView : View
{
    public virtual void Show() => Object.SetActive(true);
    public virtual void Hide() => Object.SetActive(false);
}
