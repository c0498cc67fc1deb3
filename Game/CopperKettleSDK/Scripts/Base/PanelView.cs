namespace NSCopperKettle.Base;

using NSCopperKettle.View;

/// <summary>A panel or bar that makes room when the main screen returns.</summary>
public abstract class PanelView : UIView
{
    [Authored] SceneObject content;

    public bool IsOpen => content.ActiveSelf;
    /// <summary>More is to be played or collected there: whoever is met meanwhile doesn't lead away from it.</summary>
    public virtual bool KeepsPlayer => false;

    protected override void WhenCreated() => UIController.Instance.Attach(this);

    /// <summary>In front of the panels that are open. What fills the screen comes and goes as a whole; a smaller window does so by itself.</summary>
    protected void Open()
    {
        Object.MoveToLast();
        if (content.First<PanelGround>() != null) content.GetOrAdd<Entrance>();
        content.SetActive(true);
    }

    protected void Close() => content.SetActive(false);

    [ObserverMethod] protected virtual void OnShowMainScreen() => Close();

    /// <summary>Counters and bars come back, too.</summary>
    protected virtual void OnTapClose() => UIController.Instance.ShowMainScreen();
}
