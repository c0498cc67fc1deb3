namespace Hollix;

/// <summary>Tweens one after the other or side by side, moved as one: delay, easing and loops count for the whole.</summary>
public sealed class Sequence(object? target = null) : Tween(target, 0, Hollix.Ease.Linear)
{
    readonly record struct Part(Tween Tween, float Start);

    readonly List<Part> parts = [];
    float lastStart, shownAt;
    bool hasBegun;

    /// <summary>After everything so far.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);
    /// <summary>Together with the one added last.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Insert(float at, Tween tween)
    {
        Tweens.Remove(tween);
        parts.Add(new Part(tween, at));
        lastStart = at;
        Duration = Math.Max(Duration, at + tween.Length);
        return this;
    }

    public Sequence Wait(float seconds)
    {
        lastStart = Duration += seconds;
        return this;
    }

    public Sequence Call(Action action) => Append(new Tween(null, 0, () => _ => { }).OnComplete(action));

    /// <summary>All that it moves is destroyed; its calls would reach for destroyed objects.</summary>
    internal override bool IsOrphan =>
        base.IsOrphan || (parts.Exists(p => p.Tween.HasTarget) && parts.TrueForAll(p => !p.Tween.HasTarget || p.Tween.IsOrphan));

    internal override bool Animates(object what) => base.Animates(what) || parts.Exists(p => p.Tween.Animates(what));

    private protected override void WhenEnded()
    {
        foreach (var part in parts) part.Tween.Kill();
    }

    private protected override bool HasBegun => hasBegun;

    private protected override void Show(float progress)
    {
        hasBegun = true;
        var at = progress * Duration;
        // Going back, the later ones give way first.
        if (at < shownAt)
            for (var i = parts.Count - 1; i >= 0; i--)
                if (parts[i].Tween.IsActive && parts[i].Start <= shownAt) parts[i].Tween.Seek(at - parts[i].Start);
        for (var i = 0; at >= shownAt && i < parts.Count; i++)
            if (parts[i].Tween.IsActive && parts[i].Start <= at && parts[i].Start + parts[i].Tween.Length >= shownAt) parts[i].Tween.Seek(at - parts[i].Start);
        shownAt = at;
    }
}
