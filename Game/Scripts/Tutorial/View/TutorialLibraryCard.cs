namespace NSTutorial.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSTutorial.Model;

/// <summary>One thing that the library explains, and what its first reading brings.</summary>
public sealed class TutorialLibraryCard : UIView
{
    [Authored] Label titleText, rewardAmountText;
    [Authored] Image icon, rewardIcon;
    [Authored] Dot notification;
    [Authored] SceneObject checkmark, reward;
    Action<TutorialLibraryEntry> onTap = null!;

    public TutorialLibraryEntry Entry { get; private set; } = null!;

    public void Setup(TutorialLibraryEntry entry, Action<TutorialLibraryEntry> onTap)
    {
        Show();
        (Entry, this.onTap) = (entry, onTap);
        titleText.SetLocalize(entry.TitleKey);
        notification.Ask(() => Sign.Red(!TutorialController.Instance.TutorialLibraryHolder.IsRead(entry.id)));
        if (entry.pages.Count > 0) icon.LoadSprite(entry.pages[0].iconId);
    }

    public void Refresh()
    {
        var isRead = TutorialController.Instance.TutorialLibraryHolder.IsRead(Entry.id);
        var first = isRead ? null : Entry.Rewards.FirstOrDefault();
        checkmark.SetActive(isRead);
        reward.SetActive(first != null);
        if (first == null) return;
        rewardIcon.LoadSprite(first.GetSpriteId());
        rewardAmountText.Text = $"x{first.GetRewardAmount()}";
    }

    void OnTap() => onTap(Entry);
}
