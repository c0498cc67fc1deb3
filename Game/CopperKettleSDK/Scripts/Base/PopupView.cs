namespace NSCopperKettle.Base;

/// <summary>A window that opens when the popups before it are closed.</summary>
public abstract class PopupView : UIView
{
    [Authored] SceneObject content;

    protected bool IsOpen => content.ActiveSelf;

    /// <param name="fill">Runs when it is its turn.</param>
    protected void Open(Action fill) => PopupController.Instance.ShowPopupWindow(this, () =>
    {
        content.SetActive(true);
        fill();
    });

    protected virtual void OnTapClose()
    {
        content.SetActive(false);
        PopupController.Instance.ClosePopupWindow(this);
    }
}
