namespace NSQuest.View;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSQuest.Save;

/// <summary>The place that a boss held, and the level to which it rises now.</summary>
public sealed class BossTrophy : UIView
{
    [Authored] Image place;
    [Authored] Label placeName, levelBefore, levelAfter;
    [Authored] SceneObject rise;
    bool rises;

    public void Setup(QuestRun run)
    {
        Show();
        var quest = run.QuestInstance;
        place.LoadSprite(quest.GetID());
        placeName.SetLocalize(quest.GetID());
        levelBefore.Text = quest.Level.ToString(CultureInfo.InvariantCulture);
        levelAfter.Text = $"{run.NewLevel}";
        rises = run.NewLevel != null;
        rise.SetActive(false);
    }

    public void Rise()
    {
        rise.SetActive(rises);
        if (rises) Celebration.Instance.Show(Rect, "LevelUp");
    }
}
