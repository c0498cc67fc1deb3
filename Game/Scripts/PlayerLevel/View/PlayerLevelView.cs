namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSIAP;

/// <summary>The player's level and the way to the next one.</summary>
public sealed class PlayerLevelView : UIView
{
    [Authored] Label playerLevelText;
    [Authored] Image filler;
    [Authored] TooltipItem tooltipItem;

    protected override void WhenCreated()
    {
        PlayerLevelController.Instance.Attach(this);
        UIController.Instance.Attach(this);
        IAPController.Instance.Attach(this);
    }

    protected override void WhenStarted() => Refresh();

    void Refresh()
    {
        var held = PlayerLevelController.Instance.Level;
        var level = held.CurrentLevel;
        playerLevelText.Text = level?.LevelNumber.ToString() ?? "";
        var from = level?.NeededToLevel ?? 0;
        filler.FillAmount = held.Next is { } next ? (float)(held.Experience - from) / (next.NeededToLevel - from) : 1;
        tooltipItem.Setup(held.Next != null ? "LevelHint" : "", $"{held.Next?.NeededToLevel - held.Experience}");
    }

    [ObserverMethod]
    void OnAddExperience()
    {
        Refresh();
        SoundController.Instance.PlaySound("XpBarFill");
    }


    [ObserverMethod]
    void OnLevelUp(PlayerLevel playerLevel)
    {
        Refresh();
        Celebration.Instance.Show(playerLevelText.Rect, "LevelUp", size: 0.7f);
    }

    [ObserverMethod] void OnShowMainScreen() => Show();
    [ObserverMethod] void OnCloseStorePanel() => Show();
    [ObserverMethod] void OnOpenStorePanel() => Hide();
}
