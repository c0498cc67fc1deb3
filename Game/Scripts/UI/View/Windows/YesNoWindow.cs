namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>One question. It opens at once, also over a popup; a newer question takes its place.</summary>
public sealed class YesNoWindow : UIView
{
    [Authored] SceneObject content;
    [Authored] Label titleText, questionText;
    Action? yesAction;

    protected override void WhenCreated() => UIController.Instance.Attach(this);

    [ObserverMethod]
    void OnOpenYesNoWindow(string title, string question, Action? yesAction)
    {
        titleText.Text = title;
        questionText.Text = question;
        this.yesAction = yesAction;
        Object.MoveToLast();
        content.SetActive(true);
    }

    void OnTapYes()
    {
        yesAction?.Invoke();
        content.SetActive(false);
    }
}
