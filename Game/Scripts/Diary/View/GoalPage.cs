namespace NSDiary.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSDiary.Save;

/// <summary>Her next story waits for something that no gift can replace.</summary>
public sealed class GoalPage : UIView
{
    [Authored] Image girlTypeIcon;
    [Authored] Label girlType, nextStory, prerequisiteText;

    public void Setup(GirlInstance girl)
    {
        Show();
        girlTypeIcon.LoadSprite(girl.Girl.Type);
        girlType.SetLocalize(girl.Girl.Type);
        nextStory.SetLocalize(() => LocalizationRepository.GetText("NextStory", LocalizationRepository.GetText(girl.NextStory?.GetID() ?? "")));
        prerequisiteText.SetLocalize(() => girl.NextGoal?.RequiredText ?? "");
    }
}
