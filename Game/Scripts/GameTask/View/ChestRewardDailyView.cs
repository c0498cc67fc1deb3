namespace NSGameTask.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSGameTask.Save;

/// <summary>A chest over the tokens it costs. One that can't be opened shows what lies in it.</summary>
public sealed class ChestRewardDailyView : UIView
{
    const float BarWidth = 870;

    [Authored] Label neededText;
    [Authored] Image chest;
    [Authored] SceneObject checkMark, rewardsWindow, readyToClaim, glow;
    [Authored] ImageText reward;
    [Authored] Animator motion;
    readonly List<ImageText> rewards = [];
    GameTaskHolder board = null!;
    RewardsOnLevel row = null!;
    string size = "";
    long openedFrame;

    protected override void WhenCreated() => GameTaskController.Instance.Attach(this);

    public void Setup(RewardsOnLevel row, GameTaskHolder board, List<RewardsOnLevel> all)
    {
        (this.row, this.board) = (row, board);
        Object.Name = $"Chest{row.GetID()}";
        var (isLast, isOpened, isReady) = (row == all[^1], board.IsChestClaimed(row), board.CanClaim(row));
        Object.Rect.AnchoredPosition = Object.Rect.AnchoredPosition with { X = BarWidth * row.NeededToLevel / all[^1].NeededToLevel };
        size = isLast ? "Gold" : all.IndexOf(row) * 2 < all.Count - 1 ? "Wood" : "Silver";
        chest.LoadSprite($"chest-{size.ToLowerInvariant()}-{(isOpened ? "open" : "closed")}");
        chest.Transform.LocalScale = new System.Numerics.Vector3(isLast ? 1.25f : 1);
        chest.Color = Color.White.WithAlpha(isOpened ? 0.55f : 1);
        neededText.Text = $"{row.NeededToLevel}";
        neededText.Object.SetActive(!isReady);
        checkMark.SetActive(isOpened);
        glow.SetActive(isReady);
        // Known also when the window is opened again, and the animation starts anew.
        motion.SetInt("ready", isReady ? 1 : 0);
        if (readyToClaim.ActiveSelf != isReady)
        {
            readyToClaim.SetActive(isReady);
            if (isOpened) motion.SetTrigger("Opened");
            else motion.Rebind();
        }
        Fill(reward, rewards, row.Rewards, (icon, given) => icon.Setup($"x{given!.GetRewardAmount()}", given.CardSpriteId));
    }

    void OnTap()
    {
        if (board.CanClaim(row))
        {
            SoundController.Instance.PlaySound($"Chest{size}");
            GameTaskController.Instance.ClaimChestRewardInHolder(board);
            return;
        }
        var isOpen = rewardsWindow.ActiveSelf;
        GameTaskController.Instance.ShowChestReward();
        rewardsWindow.SetActive(!isOpen);
        openedFrame = FrameTime.Frame;
        if (!isOpen) Object.MoveToLast();
    }

    [ObserverMethod] void OnShowChestReward() => rewardsWindow.SetActive(false);
    protected override void WhenDisabled() => rewardsWindow.SetActive(false);

    /// <summary>The next press anywhere closes it; one on the chest itself does so when it is let go.</summary>
    protected override void EachFrame()
    {
        if (rewardsWindow.ActiveSelf && Pointer.PressedThisFrame && FrameTime.Frame > openedFrame && Pointer.Over?.InParents<ChestRewardDailyView>() != this) rewardsWindow.SetActive(false);
    }
}
