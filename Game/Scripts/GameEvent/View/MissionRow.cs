namespace NSGameEvent.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSGameEvent.Save;

/// <summary>A chain of missions: the one that is open, and how many are done.</summary>
public abstract class MissionRow : UIView
{
    [Authored] Label titleText, progressText;
    [Authored] ImageText reward;
    [Authored] Slider filler;
    [Authored] SceneObject progress, claim, completed;
    /// <summary>One for each mission of the chain.</summary>
    [Authored] List<Toggle> slots = [];
    [Authored] Image ground;
    GameTaskEventInstance? current;

    protected void Setup(List<GameTaskEventInstance> open, List<string> chain)
    {
        Show();
        current = open.Find(task => chain.Contains(task.GetID()));
        var done = current == null ? chain.Count : chain.IndexOf(current.GetID());
        for (var i = 0; i < slots.Count; i++)
        {
            slots[i].Object.SetActive(i < chain.Count);
            slots[i].IsOn = i < done;
        }
        completed.SetActive(current == null);
        progress.SetActive(current != null);
        claim.SetActive(current is { IsCompleted: true });
        ground.LoadSprite(current is { IsCompleted: true } ? "card-gold" : "card");
        titleText.SetLocalize(current?.GetID() ?? chain[^1]);
        if (current == null) reward.Hide();
        else ShowProgress(current);
    }

    void ShowProgress(GameTaskEventInstance task)
    {
        var needed = task.GameTaskInstance?.StepsNeeded ?? 0;
        progressText.Text = $"{task.GameTaskInstance?.Text(task.Step)}/{task.GameTaskInstance?.Text(needed)}";
        filler.Value = needed > 0 ? Math.Min(1, (float)task.Step / needed) : 1;
        filler.Fill!.Object.Require<Image>().LoadSprite(task.IsCompleted ? "progress-fill-done" : "progress-fill");
        reward.Setup($"x{task.GameTask.Reward.GetRewardAmount()}", task.GameTask.Reward.CardSpriteId);
    }

    void OnTapClaim()
    {
        if (current is not { } task) return;
        SoundController.Instance.PlaySound("TaskDone");
        Claim(task);
    }

    protected abstract void Claim(GameTaskEventInstance task);
}
