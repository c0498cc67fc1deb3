namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>One question. It opens at once, also over a popup; a newer question takes its place.</summary>
public sealed class YesNoWindow : UIView
{
    [Authored] SceneObject content;
    [Authored] Image picture;
    [Authored] Label titleText, questionText;
    [Authored] Button yes, no;
    Action? yesAction;
    Topic topic = new();

    protected override void WhenCreated() => UIController.Instance.Attach(this);

    [ObserverMethod]
    void OnOpenYesNoWindow(string title, string question, Action? yesAction)
    {
        titleText.Text = title;
        questionText.Text = question;
        this.yesAction = yesAction;
        topic = UIController.Instance.Topic;
        topic.ShowOn(picture, "info");
        var buttons = Theme.Current.Buttons;
        (yes.Look, no.Look) = topic.TakesNothing ? (buttons["primary"].Look, buttons["quiet"].Look) : (buttons["quiet"].Look, buttons["primary"].Look);
        Object.MoveToLast();
        content.SetActive(true);
    }

    /// <summary>What was asked about is over or has changed.</summary>
    protected override void EachFrame()
    {
        if (content.ActiveSelf && !topic.IsThere) content.SetActive(false);
    }

    void OnTapYes()
    {
        // Also when somebody fails who hears of it: the next yes would do it all again.
        try
        {
            if (topic.IsThere) yesAction?.Invoke();
        }
        finally
        {
            content.SetActive(false);
        }
    }
}
