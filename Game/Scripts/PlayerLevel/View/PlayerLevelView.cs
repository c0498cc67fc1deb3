namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSIAP;

/// <summary>The player's level and the way to the next one.</summary>
public sealed class PlayerLevelView : UIView
{
    [Authored] Label playerLevelText;
    [Authored] Image filler;
    [Authored] TooltipItem tooltipItem;

    protected override void WhenCreated()
    {
        tooltipItem.Ask(WhatComesNext);
        PlayerLevelController.Instance.Attach(this);
        UIController.Instance.Attach(this);
        IAPController.Instance.Attach(this);
    }

    protected override void WhenStarted() => Refresh();

    void Refresh()
    {
        var level = Held.CurrentLevel;
        playerLevelText.Text = $"{level?.LevelNumber}";
        var from = level?.NeededToLevel ?? 0;
        filler.FillAmount = Held.Next is { } next ? (float)(Held.Experience - from) / (next.NeededToLevel - from) : 1;
    }

    static PlayerLevelHolder Held => PlayerLevelController.Instance.Level;

    /// <summary>How far it is, and what for: not every level opens something.</summary>
    static string WhatComesNext()
    {
        if (Held.Next is not { } next) return "";
        var way = LocalizationRepository.GetText("LevelHint", $"{next.NeededToLevel - Held.Experience}");
        var prize = PlayerLevelRepository.Instance.GetFirst(row => row.level >= next.level && row.UnlockedItems.Count > 0);
        if (prize == null) return way;
        var things = prize.UnlockedItems.Select(item => LocalizationRepository.GetText(item.Text ?? ""));
        return $"{way}\n{LocalizationRepository.GetText("LevelBrings", $"{prize.level}", string.Join("\n", things))}";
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
