namespace Hollix;

using System.Runtime.InteropServices;
using SkiaSharp;

/// <summary>
/// Knows what a canvas shows, and draws only where that changed: somebody who walks through the shop costs the pixels around them.
/// </summary>
public sealed class ScreenPicture
{
    /// <summary>More parts than this aren't worth being told apart.</summary>
    const int MostParts = 40;

    readonly List<SKRectI> changed = [];
    DrawList shown = new(), next = new();
    SKSizeI size;
    Color background;
    long unexplained = -1;

    /// <summary>Draws onto what this drew last. The parts of the screen that were drawn are the answer.</summary>
    internal IReadOnlyList<SKRectI> Draw(SKCanvas canvas, bool isZooming, bool all = false)
    {
        next.Fill(isZooming, []);
        var (screen, back) = (new SKSizeI(Screen.Width, Screen.Height), Camera.Main?.Background ?? Color.Black);
        all |= screen != size || back != background || Engine.UnexplainedChanges != unexplained;
        (size, background, unexplained) = (screen, back, Engine.UnexplainedChanges);
        changed.Clear();
        if (!all) Compare(shown.Steps, next.Steps);
        all |= changed.Sum(part => (long)part.Width * part.Height) > (long)size.Width * size.Height * 3 / 4;
        if (all)
        {
            changed.Clear();
            changed.Add(SKRectI.Create(size.Width, size.Height));
        }
        if (changed.Count > 0) Paint(canvas, all);
        (shown, next) = (next, shown);
        return changed;
    }

    /// <summary>Something moved and has to be drawn once more when it stands.</summary>
    internal bool IsRough
    {
        get
        {
            foreach (ref var step in shown.Steps)
                if (step.IsRough) return true;
            return false;
        }
    }

    void Paint(SKCanvas canvas, bool all)
    {
        var missing = new HashSet<MissingPixels>();
        Paint(canvas, all, missing);
        if (missing.Count == 0) return;
        Parallel.ForEach(missing, pixels => pixels.Art.Get(pixels.Width, pixels.Height, pixels.Look));
        Paint(canvas, all, null);
    }

    void Paint(SKCanvas canvas, bool all, HashSet<MissingPixels>? missing)
    {
        canvas.Save();
        canvas.ResetMatrix();
        if (!all)
        {
            using var region = new SKRegion();
            foreach (var part in changed) region.Op(part, SKRegionOperation.Union);
            canvas.ClipRegion(region);
        }
        canvas.Clear(background);
        next.Draw(new Painter(canvas) { Missing = missing }, all ? [] : CollectionsMarshal.AsSpan(changed));
        canvas.Restore();
    }

    /// <summary>What is the same at the beginning and at the end stayed in its place; between them all is new.</summary>
    void Compare(ReadOnlySpan<DrawStep> old, ReadOnlySpan<DrawStep> now)
    {
        var first = 0;
        while (first < old.Length && first < now.Length && old[first].Component == now[first].Component && old[first].Kind == now[first].Kind)
        {
            if (!old[first].LooksLike(now[first])) Change(old[first].Reach, now[first].Reach);
            first++;
        }
        var last = 1;
        while (old.Length - last >= first && now.Length - last >= first && old[^last].Component == now[^last].Component && old[^last].Kind == now[^last].Kind)
        {
            if (!old[^last].LooksLike(now[^last])) Change(old[^last].Reach, now[^last].Reach);
            last++;
        }
        for (var i = first; i <= old.Length - last; i++) Change(old[i].Reach, old[i].Reach);
        for (var i = first; i <= now.Length - last; i++) Change(now[i].Reach, now[i].Reach);
    }

    void Change(SKRectI before, SKRectI after)
    {
        Add(before);
        if (after != before) Add(after);
    }

    /// <summary>Parts that overlap become one.</summary>
    void Add(SKRectI part)
    {
        if (part.IsEmpty) return;
        for (var i = changed.Count - 1; i >= 0; i--)
        {
            if (changed[i].Contains(part)) return;
            if (!changed[i].IntersectsWith(part) && changed.Count < MostParts) continue;
            part = SKRectI.Union(part, changed[i]);
            changed.RemoveAt(i);
            i = changed.Count;
        }
        changed.Add(part);
    }
}
