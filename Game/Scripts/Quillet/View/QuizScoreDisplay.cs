namespace NSQuillet.View;

using NSCopperKettle.Repository;
using Quillet;

/// <summary>Shows a variable of the story on its label.</summary>
public sealed class QuizScoreDisplay : StoryVariableView
{
    [Authored] string variableName = "G_Quiz_Score";
    /// <summary>What stands before the value, or the key of it.</summary>
    [Authored] string prefix = "Score: ";

    protected override string Variable => variableName;
    protected override void Show(object? value) =>
        Get<Label>()?.SetLocalize(() => LocalizationRepository.GetText(prefix) + Expression.ToText(value ?? 0f));
}
