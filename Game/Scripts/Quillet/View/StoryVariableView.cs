namespace NSQuillet.View;

using NSCopperKettle.Base;
using Quillet;

/// <summary>Follows a variable of the story, as soon as there is one.</summary>
public abstract class StoryVariableView : View
{
    StoryVariables? variables;

    protected abstract string Variable { get; }
    protected abstract void Show(object? value);

    protected override void WhenEnabled()
    {
        if (Story.Current != null) Hook();
        else Story.Started += Hook;
    }

    protected override void WhenDisabled()
    {
        Story.Started -= Hook;
        if (variables != null) variables.Updated -= Updated;
        variables = null;
    }

    void Hook()
    {
        Story.Started -= Hook;
        variables = Story.Current!.Variables;
        variables.Updated += Updated;
        Show(variables.Get(Variable));
    }

    void Updated(string name, object? value)
    {
        if (name.Equals(Variable, StringComparison.OrdinalIgnoreCase)) Show(value);
    }
}
