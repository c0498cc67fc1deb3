namespace NSGameTask.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSGameTask.Save;

/// <summary>A task of a board. Only what can be collected stands out.</summary>
public sealed class DailyTaskView : UIView
{
    const float Faded = 0.45f;

    [Authored] Label taskText, sliderText;
    [Authored] Image slider;
    [Authored] ImageText reward;
    [Authored] SceneObject frame, line, claimButton, goToButton, completed;
    [Authored] TooltipItem tooltipItem;
    [Authored] OpacityGroup fading;
    readonly List<ImageText> rewards = [];
    GameTaskHolder board = null!;
    DailyTaskInstance task = null!;

    public void Setup(GameTaskHolder board, DailyTaskInstance task)
    {
        (this.board, this.task) = (board, task);
        var id = task.DailyTask.GetID();
        taskText.SetLocalize(Object.Name = id);
        tooltipItem.Setup($"{id}_tooltip");
        slider.FillAmount = task.Progress;
        slider.LoadSprite(task.Completed ? "progress-fill-done" : "progress-fill");
        sliderText.Text = $"{(int)(task.Progress * 100)}%";
        sliderText.Color = Theme.Current.Colour(task.Completed ? "leaf-text" : "ink-soft");
        Fill(reward, rewards, task.DailyTask.Rewards, (icon, given) => icon.Setup($"{given.GetRewardAmount()}", given.CardSpriteId));
        frame.SetActive(task.CanClaim);
        line.SetActive(!task.CanClaim);
        claimButton.SetActive(task.CanClaim);
        goToButton.SetActive(!task.Completed);
        completed.SetActive(task.Claimed);
        fading.Alpha = task.Claimed ? Faded : 1;
    }

    void OnTapClaim()
    {
        SoundController.Instance.PlaySound("TaskDone");
        GameTaskController.Instance.ClaimDailyTasksInHolder(board);
    }

    void OnTapGoTo() => task.GameTaskInstance?.GoToPanel();
}
