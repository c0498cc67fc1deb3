namespace NSDiary.View;

using NSCopperKettle.Base;
using NSDiary.Model;
using NSDiary.Save;
using NSQuillet;

/// <summary>All that she tells, also later.</summary>
public sealed class StoryWindow : UIView
{
    [Authored] Label count;
    [Authored] StoryCard storyCard;
    readonly List<StoryCard> storyCards = [];

    /// <param name="explain">Says what a story still waits for.</param>
    public void Setup(GirlInstance girl, Action<Story> explain)
    {
        Show();
        var stories = girl.Girl.Stories;
        count.SetLocalize("StoriesTold", $"{stories.Count(story => story.CanUnlock)}", $"{stories.Count}");
        Fill(storyCard, storyCards, stories, (card, story) =>
        {
            if (story.CanUnlock) card.SetupUnlocked(story, Play);
            else card.SetupLocked(story, explain);
        });
    }

    static void Play(Story story)
    {
        DiaryController.Instance.StoryRead(story);
        QuilletController.Instance.StartStory(story.GetID(), isCancelable: true);
    }
}
