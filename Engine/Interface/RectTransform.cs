namespace Hollix;

using System.Numerics;

/// <summary>
/// A rectangle that hangs in its parent's rectangle. Anchors are fractions of the parent, (0, 0) lower left and (1, 1) upper
/// right; the rectangle is the anchored part of the parent enlarged by <see cref="SizeDelta"/>. Its own origin is the pivot.
/// </summary>
public sealed class RectTransform : Transform
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), anchoredPosition, sizeDelta = new(100);
    Vector2 size, contentShift;
    Vector2? natural;
    bool sizeIsStale = true;

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }
    /// <summary>From the anchor to the pivot; y is up.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set
        {
            if (anchoredPosition == value) return;
            anchoredPosition = value;
            Changed();
        }
    }

    /// <summary>The size, for a rectangle whose anchors are one point; else what it is larger than its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set
        {
            if (natural is { } known)
                natural = new Vector2(value.X == sizeDelta.X ? known.X : value.X, value.Y == sizeDelta.Y ? known.Y : value.Y);
            Set(ref sizeDelta, value);
        }
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            var change = value - OffsetMin;
            sizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - pivot);
            RectChanged();
        }
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var change = value - OffsetMax;
            sizeDelta += change;
            AnchoredPosition += change * pivot;
            RectChanged();
        }
    }

    public Vector2 Size
    {
        get
        {
            if (!sizeIsStale) return size;
            sizeIsStale = false;
            return size = OwnCanvas?.Size ?? ParentSize * (anchorMax - anchorMin) + sizeDelta;
        }
    }

    /// <summary>Gives the rectangle this size, whatever its anchors.</summary>
    public void SetSize(Vector2 wanted) => SizeDelta = wanted - ParentSize * (anchorMax - anchorMin);

    /// <summary>The corner towards the lower left, seen from the pivot.</summary>
    public Vector2 Min => -pivot * Size;
    public Vector2 Max => (Vector2.One - pivot) * Size;

    /// <param name="padding">Moves the sides inwards: left, top, right, bottom.</param>
    public bool Contains(Vector2 local, Vector4 padding = default) =>
        local.X >= Min.X + padding.X && local.X <= Max.X - padding.Z && local.Y >= Min.Y + padding.W && local.Y <= Max.Y - padding.Y;

    Vector2 ParentSize => (Parent as RectTransform)?.Size ?? Vector2.Zero;

    /// <summary>The point of the parent's space that the anchored position counts from.</summary>
    Vector2 AnchorPoint => Parent is not RectTransform parent ? Vector2.Zero
        : parent.Min + parent.contentShift + parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot);

    /// <summary>Moves everything inside, as the content of a button that is pressed.</summary>
    public Vector2 ContentShift
    {
        get => contentShift;
        set
        {
            if (contentShift == value) return;
            contentShift = value;
            Changed(resized: true);
        }
    }

    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint + anchoredPosition, Depth);
        set
        {
            Depth = value.Z;
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
        }
    }

    public void Stretch(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        anchorMin = Vector2.Zero;
        anchorMax = Vector2.One;
        sizeDelta = new Vector2(-left - right, -top - bottom);
        anchoredPosition = new Vector2(left, bottom) + sizeDelta * pivot;
        RectChanged();
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        RectChanged();
    }

    void RectChanged()
    {
        Layout.Changed(this);
        Resized();
    }

    void Resized()
    {
        sizeIsStale = true;
        Layout.SizesChanged();
        Changed(resized: true);
    }

    internal void CanvasResized() => RectChanged();

    // ---- what layout keeps here, so that it needs no search

    internal LayoutGroup? Group;
    internal Fitter? Fitter;
    internal LayoutElement? Wish;
    /// <summary>Reported as changed; to be laid out again.</summary>
    internal bool IsQueued, IsStale;

    internal bool IsContainer => Group != null || Fitter != null;
    internal bool IsPlacedByParent => Parent is RectTransform { Group: not null } && Wish is not { Ignored: true };

    /// <summary>The size it was given by others than its container.</summary>
    internal Vector2 Natural => natural ?? Size;
    /// <summary>Before the container changes it for the first time.</summary>
    internal void KeepNatural() => natural ??= Size;

    internal void PutByParent(Vector2 at, Vector2 wanted)
    {
        var corner = new Vector2(0, 1);
        var place = new Vector2(at.X + wanted.X * pivot.X, -at.Y - wanted.Y * (1 - pivot.Y));
        var isResized = Size != wanted;
        if (!isResized && anchoredPosition == place && anchorMin == corner && anchorMax == corner) return;
        (anchorMin, anchorMax, sizeDelta, anchoredPosition) = (corner, corner, wanted, place);
        IsStale |= isResized && IsContainer;
        if (isResized) Resized();
        else Changed();
    }

    internal void ResizeByLayout(Vector2 wanted)
    {
        if (wanted == Size) return;
        sizeDelta = wanted - ParentSize * (anchorMax - anchorMin);
        Resized();
    }

    internal override void ParentChanged()
    {
        sizeIsStale = true;
        Layout.Changed(this);
        Layout.SizesChanged();
        base.ParentChanged();
    }

    internal override void ChildrenChanged() => Layout.Changed(this);

    private protected override void AboveChanged(bool resized)
    {
        if (resized)
        {
            MarkLocalStale();
            // Between two points of the parent the size follows it; at a single one only the place does.
            resized = anchorMin != anchorMax;
            sizeIsStale |= resized;
            if (IsContainer && !IsPlacedByParent && (resized || Fitter is AspectFitter)) Layout.Changed(this);
        }
        base.AboveChanged(resized);
    }

    internal override void CopyFrom(Transform other)
    {
        base.CopyFrom(other);
        var from = (RectTransform)other;
        (anchorMin, anchorMax, pivot, anchoredPosition, sizeDelta, natural) =
            (from.anchorMin, from.anchorMax, from.pivot, from.anchoredPosition, from.sizeDelta, from.natural);
        sizeIsStale = true;
    }
}
