namespace NSDiary.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSDiary.Model;

/// <summary>All that a story still waits for.</summary>
public sealed class StoryRequirementWindow : UIView
{
    [Authored] Label titleText;
    [Authored] RectTransform window;
    [Authored] ImageText storyRequirementCard;
    readonly List<ImageText> storyRequirementCards = [];

    public void Setup(Story story)
    {
        Show();
        titleText.SetLocalize(story.GetID());
        var missing = story.UnsatisfiedPrerequisites;
        Fill(storyRequirementCard, storyRequirementCards, missing, (card, condition) =>
        {
            card.SetupImage(condition is AffinityCount ? "heart" : "lock");
            card.Text.SetLocalize(() => condition.RequiredText);
        });
        window.SizeDelta = new Vector2(window.SizeDelta.X, 164 + 92 * missing.Count);
    }
}
