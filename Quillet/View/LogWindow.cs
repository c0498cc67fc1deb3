/*
 * Rebuilds all rows from the story's log when the window is enabled or resized, or when the
 * language changes. Begin has to come before that, because Fill reads the story.
 */
namespace Quillet.View;

/// <summary>What was said so far; the last line comes first into view.</summary>
public sealed class LogWindow : Component
{
    static readonly string[] inks = ["berry-text", "#80510A", "leaf-text", "#5D40B4", "#1B618A"];

    /// <summary>What a flat screen keeps free above and below.</summary>
    const float Margins = 112;

    [Authored] LogRow row;
    [Authored] ScrollView scroll;
    [Authored] RectTransform window;
    readonly List<LogRow> rows = [];
    Story story = null!;
    float height;

    internal void Begin(Story told)
    {
        story = told;
        told.Localization.Changed += Fill;
    }

    protected override void WhenEnabled()
    {
        // Kept from the first time, since Fill overwrites the window's size: measured again, a
        // window once shrunk could not grow back.
        height = height > 0 ? height : window.Size.Y;
        Fill();
        // The scroll view finds its place first.
        After(0, () => scroll.VerticalPosition = 0);
    }

    protected override void WhenResized() => Fill();

    void OnTapClose() => Object.SetActive(false);

    void Fill()
    {
        // The language can change while the log is closed; opening it fills it anyway.
        if (!Object.Active) return;
        window.SizeDelta = window.SizeDelta with { Y = Math.Min(height, Rect.Size.Y - Margins) };
        foreach (var old in rows) old.Object.Destroy();
        rows.Clear();
        List<string> speakers = [];
        foreach (var line in story.Log.Lines)
        {
            var made = row.Object.Copy(row.Object.Parent).Require<LogRow>();
            rows.Add(made);
            if (line.Who.Length > 0 && line.Who != Say.Player && !speakers.Contains(line.Who)) speakers.Add(line.Who);
            // Speakers get inks by first appearance; the sixth has number 5 and shares the first
            // ink. The player and told lines give -1, so "ink".
            made.Show(line, story.Localization, speakers.IndexOf(line.Who) is var number and >= 0 ? inks[number % inks.Length] : "ink");
        }
    }
}
