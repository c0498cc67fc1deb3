namespace NSDateEvent.View;

using NSCopperKettle.Base;
using Quillet;

/// <summary>The points while a picnic's story is told, as its script counts them.</summary>
public sealed class DateEventLevelPointsQuil : View
{
    [Authored] string levelPointsVariableName = "G_Quiz_Score";
    [Authored] DateEventPoints points;
    [Authored] SceneObject bar;
    StoryVariables? variables;
    int cachedPoints;

    protected override void WhenEnabled()
    {
        cachedPoints = -1;
        bar.SetActive(DateEventController.Instance.DateEventHolder.ActiveDateEvent != null);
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
        Show(levelPointsVariableName, variables.Get(levelPointsVariableName));
    }

    void Show(string name, object? value)
    {
        if (!name.Equals(levelPointsVariableName, StringComparison.OrdinalIgnoreCase) || DateEventController.Instance.DateEventHolder.ActiveDateEvent is not { } guests) return;
        var now = (int)MathF.Round(value as float? ?? 0);
        points.Setup(guests.DateEvent, guests.DateEvent.GetLevelIndexForPoints(now), now);
        if (cachedPoints >= 0 && now > cachedPoints) points.Flash();
        cachedPoints = now;
    }
}
