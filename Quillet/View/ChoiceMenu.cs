namespace Quillet.View;

using System.Numerics;

/// <summary>The answers to choose from.</summary>
public sealed class ChoiceMenu : Component
{
    /// <summary>Nobody who clicks through the text answers by accident.</summary>
    const float InertSeconds = 0.3f;
    /// <summary>The chosen one stays, so that its colour is seen.</summary>
    const float ChosenSeconds = 0.5f;
    /// <summary>Beside somebody who stands in the middle, on the side where nobody holds anything.</summary>
    const float Aside = 580, LeastAside = 400, Margin = 24;
    const float HeadHeight = 950;

    [Authored] ChoiceButton choice;
    [Authored] OpacityGroup fade;
    readonly List<ChoiceButton> buttons = [];
    Story story = null!;
    ChoiceButton? chosen;
    Vector2? middle;

    internal void Begin(Story told)
    {
        story = told;
        told.Localization.Changed += ShowTexts;
    }

    public bool IsOpen => Object.ActiveSelf && chosen == null;
    /// <summary>The chosen one is still seen, and what it leads to has not begun.</summary>
    public bool IsAnswered => chosen != null;

    public async Task<Choice> Ask(IReadOnlyList<Choice> choices, StoryToken token)
    {
        Close();
        foreach (var answer in choices)
        {
            var button = choice.Object.Copy(choice.Object.Parent).Require<ChoiceButton>();
            button.Answer = answer;
            buttons.Add(button);
            button.Object.SetActive(true);
        }
        ShowTexts();
        Stand();
        Object.SetActive(true);
        (fade.Alpha, fade.Interactable) = (0, false);
        fade.TweenAlpha(1, InertSeconds);
        After(InertSeconds, () => fade.Interactable = true);
        await token.Until(() => chosen != null);
        var answered = chosen!;
        foreach (var other in buttons) other.Settle(other == answered);
        token.ForgetTap();
        await token.Seconds(ChosenSeconds);
        Close();
        return answered.Answer;
    }

    /// <summary>On a narrow screen there is no room beside somebody, but over her head.</summary>
    internal void Stand()
    {
        middle ??= Rect.AnchoredPosition;
        var (stage, isBeside) = (story.Stage.Rect.Size, story.Stage.HasSomebodyInTheMiddle);
        var room = (stage.X - choice.Rect.Size.X) / 2 - Margin;
        var isAbove = isBeside && room < LeastAside && stage.Y > stage.X;
        Rect.Pivot = new Vector2(0.5f, isAbove ? 0 : 0.5f);
        Rect.AnchoredPosition = isAbove ? new Vector2(0, HeadHeight - stage.Y / 2) : middle.Value with { X = isBeside ? -Math.Min(Aside, room) : 0 };
    }

    void ShowTexts()
    {
        foreach (var button in buttons) story.Localization.Show(button.Text, button.Answer.Text);
    }

    internal void Choose(ChoiceButton button)
    {
        chosen ??= button;
        fade.Interactable = false;
    }

    /// <summary>The keyboard comes to the answers.</summary>
    internal void Reach()
    {
        if (fade.Interactable && buttons.Count > 0) Focus.Reach(buttons[0].Require<Button>());
    }

    internal void Close()
    {
        CancelCalls();
        foreach (var button in buttons) button.Object.Destroy();
        buttons.Clear();
        chosen = null;
        Object.SetActive(false);
    }
}
