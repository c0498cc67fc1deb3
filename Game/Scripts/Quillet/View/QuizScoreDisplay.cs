namespace NSQuillet.View;

using NSCopperKettle.Repository;
using Quillet;

/// <summary>Shows a variable of the story on its label, as soon as there is one.</summary>
public sealed class QuizScoreDisplay : Component
{
    [Authored] string variableName = "G_Quiz_Score";
    /// <summary>What stands before the value, or the key of it.</summary>
    [Authored] string prefix = "Score: ";
    StoryVariables? variables;

    protected override void WhenEnabled()
    {
        if (Story.Current != null) Hook();
        else Story.Started += Hook;
    }

    protected override void WhenDisabled()
    {
        Story.Started -= Hook;
        if (variables != null) variables.Updated -= Show;
        variables = null;
    }

    void Hook()
    {
        Story.Started -= Hook;
        variables = Story.Current!.Variables;
        variables.Updated += Show;
        Show(variableName, variables.Get(variableName));
    }

    void Show(string name, object? value)
    {
        if (name.Equals(variableName, StringComparison.OrdinalIgnoreCase))
            Get<Label>()?.SetLocalize(() => LocalizationRepository.GetText(prefix) + Expression.ToText(value ?? 0f));
    }
}
