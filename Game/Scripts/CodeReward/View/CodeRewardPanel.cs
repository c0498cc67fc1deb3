namespace NSCodeReward.View;

using NSCodeReward.Model;
using NSCopperKettle.Base;

/// <summary>A present with a lock of letters.</summary>
public sealed class CodeRewardPanel : PanelView
{
    [Authored] InputField inputField;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        CodeRewardController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnOpenCodeReward()
    {
        Open();
        inputField.Text = "";
        Focus.Set(inputField);
    }

    [ObserverMethod] void OnCodeClaimed(CodeReward code) => Close();

    void OnSubmitCode()
    {
        CodeRewardController.Instance.SubmitCode(inputField.Text);
        // A slip of the finger is put right without another press.
        if (IsOpen) Focus.Set(inputField);
    }

    protected override void OnTapClose() => Close();
}
