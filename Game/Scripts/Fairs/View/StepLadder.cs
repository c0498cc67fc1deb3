namespace NSFairs.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>The steps of a round, the first at the bottom.</summary>
public sealed class StepLadder : UIView
{
    [Authored] LadderStep step;
    [Authored] float distance = 96, gap;
    readonly List<LadderStep> steps = [];
    Vector2 first;
    int gapAfter;

    protected override void WhenCreated() => first = step.Rect.AnchoredPosition;

    /// <param name="gapAfter">Something stands between this step and the next.</param>
    public void Setup(int count, int current, int gapAfter = 0)
    {
        this.gapAfter = gapAfter;
        foreach (var old in steps) old.Hide();
        for (var i = 0; i < count; i++)
        {
            var item = GetOrCreateItem(step, steps);
            item.Rect.AnchoredPosition = PlaceOf(i);
            item.Setup(i, current, PlaceOf(i).Y - PlaceOf(i - 1).Y);
        }
    }

    Vector2 PlaceOf(int index) => first + new Vector2(0, index * distance + (gapAfter > 0 && index >= gapAfter ? gap : 0));
}
