namespace CopperKettle.Trying;

using Hollix;
using SkiaSharp;

/// <summary>Finds words, and the cross that closes the window, where they can't be seen: cut off, covered, pale or too small.</summary>
static class Words
{
    /// <summary>Units of a 1920x1080 screen; 12 pixels on a small laptop.</summary>
    const float LeastHeight = 17.5f;
    /// <summary>Of a word, and of the cross.</summary>
    const float Readable = 0.85f, Visible = 0.7f;
    const int Overhang = 3;

    public static IEnumerable<Misfit> Unreadable()
    {
        var close = (Keys.TopWindow as KeyWindow)?.CloseButton?.Object;
        var things = Front.Objects().Where(thing => thing == close || thing.Get<Label>() is { Enabled: true } label && !string.IsNullOrWhiteSpace(label.Text)).Reverse().ToArray();
        var sight = new Sight(things);
        foreach (var thing in things)
        {
            var label = thing.Get<Label>();
            var area = label?.DrawnArea(thing.Rect.Size) is { } drawn ? Place.Of(thing.Rect, drawn) : Place.Of(thing.Rect);
            var look = sight.At(thing, area);
            // Words may lie behind something, or further down in a list; the way out may not.
            if ((look.IsHidden && thing != close) || Place.CanBeBrought(thing, area)) continue;
            var why = !SKRectI.Inflate(Place.OfScreen, Overhang, Overhang).Contains(area) ? "leaves the screen"
                : look.IsPale ? "is as pale as what lies behind it"
                : look.Share < (label == null ? Visible : Readable) ? $"is covered or cut off: {look.Share:0%} can be seen"
                : label is { FontSize: >= LeastHeight, ShownSize: < LeastHeight } ? $"is only {label.ShownSize:0} high"
                : null;
            if (why != null) yield return new Misfit(thing.Path, label == null ? why : $"\"{label.Text}\" {why}");
        }
    }
}
