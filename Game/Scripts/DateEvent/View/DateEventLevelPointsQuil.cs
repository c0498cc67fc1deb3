namespace NSDateEvent.View;

using NSQuillet.View;

/// <summary>The points while a picnic's story is told, as its script counts them.</summary>
public sealed class DateEventLevelPointsQuil : StoryVariableView
{
    [Authored] string levelPointsVariableName = "G_Quiz_Score";
    [Authored] DateEventPoints points;
    [Authored] SceneObject bar;
    int cachedPoints;

    protected override string Variable => levelPointsVariableName;

    protected override void WhenEnabled()
    {
        cachedPoints = -1;
        bar.SetActive(DateEventController.Instance.DateEventHolder.ActiveDateEvent != null);
        base.WhenEnabled();
    }

    protected override void Show(object? value)
    {
        if (DateEventController.Instance.DateEventHolder.ActiveDateEvent is not { } guests) return;
        var now = (int)MathF.Round(value as float? ?? 0);
        points.Setup(guests.DateEvent, guests.DateEvent.GetLevelIndexForPoints(now), now);
        if (cachedPoints >= 0 && now > cachedPoints) points.Flash();
        cachedPoints = now;
    }
}
