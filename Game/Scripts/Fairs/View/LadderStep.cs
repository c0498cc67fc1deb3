namespace NSFairs.View;

using System.Globalization;
using System.Numerics;
using NSCopperKettle.Base;

/// <summary>A step of a round: done, now or later.</summary>
public sealed class LadderStep : UIView
{
    const float Current = 84, Other = 48, Beyond = 22;
    static readonly Color way = Color.Parse("#5A4868"), done = Theme.Current.Colour("gold"), ink = Theme.Current.Colour("ink"), soft = Theme.Current.Colour("cream-soft");

    [Authored] Image face, line;
    [Authored] Label number;

    /// <param name="index">From 0.</param>
    /// <param name="distance">To the step before.</param>
    public void Setup(int index, int current, float distance)
    {
        Show();
        // Lines lie under the steps that they come from.
        Object.MoveToFirst();
        var isCurrent = index == current;
        face.LoadSprite(isCurrent ? "step-current" : index < current ? "step-done" : "step-later");
        face.Rect.SizeDelta = new Vector2(isCurrent ? Current : Other);
        number.Text = index < current ? "" : (index + 1).ToString(CultureInfo.InvariantCulture);
        (number.Color, number.FontSize) = isCurrent ? (ink, 28) : (soft, 20);
        line.Object.SetActive(index > 0);
        line.Rect.SizeDelta = line.Rect.SizeDelta with { Y = distance - Beyond };
        line.Color = index <= current ? done : way;
    }
}
