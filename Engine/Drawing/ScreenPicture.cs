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
    /// <summary>Finding out what is seen there takes as long as painting so many pixels.</summary>
    const int EachPart = 10_000;

    readonly List<SKRectI> changed = [];
    readonly Dictionary<(Component, StepKind), int> places = [];
    readonly List<int> order = [];
    readonly List<bool> kept = [];
    readonly StillBack back = new();
    /// <summary>On which all cores paint.</summary>
    SKBitmap? sheet;
    DrawList shown = new(), next = new();
    SKSizeI size;
    Color background;
    long unexplained = -1;
    int firstChange;

    /// <summary>A scene has come up whose ground is still being painted.</summary>
    internal bool LacksGround { get; private set; }

    /// <summary>Draws onto what this drew last. The parts of the screen that were drawn are the answer.</summary>
    internal IReadOnlyList<SKRectI> Draw(SKCanvas canvas, bool isZooming, bool all = false)
    {
        next.Fill(isZooming, []);
        var (screen, ground) = (new SKSizeI(Screen.Width, Screen.Height), Camera.Main?.Background ?? Renderer.Ground);
        all |= screen != size || ground != background || Engine.UnexplainedChanges != unexplained;
        (size, background, unexplained) = (screen, ground, Engine.UnexplainedChanges);
        changed.Clear();
        LacksGround = false;
        if (all) back.Forget();
        else
        {
            Compare(shown.Steps, next.Steps);
            if (!Renderer.HasCard) back.Follow(next, firstChange, background);
        }
        all |= changed.Sum(part => (long)part.Width * part.Height) > (long)size.Width * size.Height * 3 / 4;
        if (all)
        {
            changed.Clear();
            changed.Add(SKRectI.Create(size.Width, size.Height));
        }
        if (changed.Count > 0) Paint(canvas);
        (shown, next) = (next, shown);
        return changed;
    }

    /// <summary>Something isn't drawn as it will be at rest: the next frame draws it again.</summary>
    internal bool NeedsRedraw
    {
        get
        {
            foreach (ref var step in shown.Steps)
                if (step.NeedsRedraw) return true;
            return false;
        }
    }

    void Paint(SKCanvas canvas)
    {
        var missing = new HashSet<MissingPixels>();
        Paint(canvas, missing);
        if (missing.Count == 0) return;
        MissingPixels.Make(missing);
        Paint(canvas, null);
    }

    void Paint(SKCanvas canvas, HashSet<MissingPixels>? missing)
    {
        if (SharedPainting.IsWorthIt(changed.Sum(part => (long)part.Width * part.Height + EachPart)))
        {
            PaintShared(canvas, missing);
            return;
        }
        // One part after the other: cutting out all of them at once takes longer than drawing everything.
        var painter = new Painter(canvas) { Missing = missing };
        foreach (var part in changed)
        {
            canvas.Save();
            canvas.ResetMatrix();
            canvas.ClipRect(part);
            Paint(canvas, painter, [part]);
            canvas.Restore();
        }
    }

    void PaintShared(SKCanvas canvas, HashSet<MissingPixels>? missing)
    {
        if (sheet?.Width != size.Width || sheet.Height != size.Height)
        {
            sheet?.Dispose();
            sheet = new SKBitmap(Pixels.Info(size.Width, size.Height));
        }
        using var pixels = sheet.PeekPixels();
        SharedPainting.Paint(pixels, changed, said => Paint(said, new Painter(said) { Missing = missing }, CollectionsMarshal.AsSpan(changed)));
        using var image = SKImage.FromPixels(pixels);
        using var paint = new SKPaint { BlendMode = SKBlendMode.Src };
        canvas.Save();
        canvas.ResetMatrix();
        foreach (var part in changed) canvas.DrawImage(image, part, part, SKSamplingOptions.Default, paint);
        canvas.Restore();
    }

    void Paint(SKCanvas canvas, Painter painter, ReadOnlySpan<SKRectI> parts)
    {
        var first = int.MaxValue;
        foreach (var part in parts) first = Math.Min(first, next.FirstSeen(part, back.Count));
        // Also behind something solid: its edge may be rounded to a pixel less, which would keep its old colour.
        back.Draw(canvas, background);
        next.Draw(painter, parts, first, next.Steps.Length);
        // Never back to false: the parts are painted one after the other, and each may lack it.
        if (painter.LacksGround) LacksGround = true;
    }

    /// <summary>Most of it is the same at the beginning and at the end; what lies between is looked at more closely.</summary>
    void Compare(ReadOnlySpan<DrawStep> old, ReadOnlySpan<DrawStep> now)
    {
        var first = 0;
        firstChange = int.MaxValue;
        for (; first < old.Length && first < now.Length && old[first].IsFor(now[first]); first++)
        {
            if (Compare(old[first], now[first]) && firstChange > first) firstChange = first;
        }
        if (first < now.Length || first < old.Length) firstChange = Math.Min(firstChange, first);
        while (old.Length > first && now.Length > first && old[^1].IsFor(now[^1]))
        {
            Compare(old[^1], now[^1]);
            old = old[..^1];
            now = now[..^1];
        }
        CompareOrder(old[first..], now[first..]);
    }

    /// <summary>Whether it looks different.</summary>
    bool Compare(in DrawStep old, in DrawStep now)
    {
        if (old.LooksLike(now)) return false;
        Change(old.Reach, now.Reach);
        return true;
    }

    /// <summary>Things that came, went, or now lie in front of others. Those that kept their order aren't drawn for it.</summary>
    void CompareOrder(ReadOnlySpan<DrawStep> old, ReadOnlySpan<DrawStep> now)
    {
        places.Clear();
        order.Clear();
        for (var i = 0; i < old.Length; i++) places[(old[i].Component, old[i].Kind)] = i;
        foreach (ref readonly var step in now)
        {
            if (places.Remove((step.Component, step.Kind), out var place)) order.Add(place);
            else
            {
                order.Add(-1);
                Change(step.Reach, step.Reach);
            }
        }
        foreach (var gone in places.Values) Change(old[gone].Reach, old[gone].Reach);
        KeptOrder.Mark(order, kept);
        for (var i = 0; i < now.Length; i++)
        {
            if (order[i] < 0) continue;
            if (kept[i]) Compare(old[order[i]], now[i]);
            else Change(old[order[i]].Reach, now[i].Reach);
        }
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
