namespace NSQuillet.View;

using NSCopperKettle;
using Quillet.View;

/// <summary>Tells by its colour whether the chosen answer was right, by a sound, and by a mark for whoever sees no colours.</summary>
public sealed class QuizChoiceButtonFX : Component
{
    [Authored, Optional] Image? targetImage, rightMark;
    [Authored] Color correctColor = new(0.2f, 0.9f, 0.2f), incorrectColor = new(0.9f, 0.2f, 0.2f);

    protected override void WhenCreated() => Require<Button>().Clicked += OnButtonClicked;

    void OnButtonClicked()
    {
        if (Get<ChoiceButton>()?.Answer.IsRight is not { } isRight || (targetImage ?? Get<Image>()) is not { } image) return;
        image.Color = isRight ? correctColor : incorrectColor;
        rightMark?.Object.SetActive(isRight);
        SoundController.Instance.PlaySound(isRight ? "SmallTalkWon" : "SmallTalkLost");
    }
}
