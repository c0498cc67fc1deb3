namespace CopperKettle.Workbench;

using Hollix;

/// <summary>Finds words that had to shrink too far to fit, most often in another language.</summary>
static class SmallText
{
    /// <summary>Units of a 1920x1080 screen; 12 pixels on a small laptop.</summary>
    const float Least = 17.5f;

    public static IEnumerable<string> OnScreen() =>
        from label in Scenes.All<Label>()
        where label is { Enabled: true, Text.Length: > 0 } && label.Object.Active && label.Transform is RectTransform && label.Transform.Canvas != null
        where label.FontSize >= Least && label.ShownSize < Least
        select $"\"{label.Text}\" is only {label.ShownSize:0} high ({label.Object.Path})";
}
