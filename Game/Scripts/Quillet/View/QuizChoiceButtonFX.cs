namespace NSQuillet.View;

using Quillet.View;

/// <summary>Tells by its colour whether the chosen answer was right, and by a mark for whoever sees no colours. The label that it leads to knows.</summary>
public sealed class QuizChoiceButtonFX : Component
{
    [Authored, Optional] Image? targetImage, rightMark;
    [Authored] Color correctColor = new(0.2f, 0.9f, 0.2f), incorrectColor = new(0.9f, 0.2f, 0.2f);

    protected override void WhenCreated() => Require<Button>().Clicked += OnButtonClicked;

    void OnButtonClicked()
    {
        if (Get<ChoiceButton>()?.Answer is not { } answer || (targetImage ?? Get<Image>()) is not { } image) return;
        var target = answer.Goto.Length > 0 ? answer.Goto : answer.Gosub;
        if (target.Contains("Correct"))
        {
            image.Color = correctColor;
            rightMark?.Object.SetActive(true);
        }
        else if (target.Contains("Incorrect") || target.Contains("Question")) image.Color = incorrectColor;
    }
}
