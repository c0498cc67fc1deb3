namespace NSDateEvent.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSDateEvent.Model;

/// <summary>How close the guests are: level, and the way to the next one.</summary>
public sealed class DateEventPoints : UIView
{
    [Authored] Label girlNameText, levelText, levelPointsText;
    [Authored] Slider levelPointsFill;
    [Authored] FlashAndPunch flashAndPunch;

    /// <param name="levelIndex">The one worked on.</param>
    public void Setup(DateEvent row, int levelIndex, int points)
    {
        Show();
        girlNameText.SetLocalize(row.GirlId);
        levelText.Text = row.Levels[levelIndex].GetID();
        levelPointsFill.Value = row.ShareOf(levelIndex, points);
        levelPointsText.Text = $"{points}/{row.Levels[levelIndex].NeededToLevel}";
    }

    public void Flash() => flashAndPunch.TriggerFlashAndPunch();
}
