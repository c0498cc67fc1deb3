namespace Hollix;

/// <summary>Says how large an object wants to be in a container; a negative number leaves it to the content.</summary>
public sealed class LayoutElement : Component
{
    [Authored] float width = -1, height = -1, minWidth = -1, minHeight = -1, grow;
    [Authored] bool ignored;

    public float Width { get => width; set => Set(ref width, value); }
    public float Height { get => height; set => Set(ref height, value); }
    /// <summary>It shrinks to this when there is too little room.</summary>
    public float MinWidth { get => minWidth; set => Set(ref minWidth, value); }
    public float MinHeight { get => minHeight; set => Set(ref minHeight, value); }
    /// <summary>Takes this share of the room that is left in a row or column.</summary>
    public float Grow { get => grow; set => Set(ref grow, value); }
    /// <summary>Not placed by its container.</summary>
    public bool Ignored { get => ignored; set => Set(ref ignored, value); }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    void Changed()
    {
        if (Object?.Transform is not RectTransform rect) return;
        Layout.Changed(rect);
        rect.Parent?.ChildrenChanged();
    }

    protected override void WhenEnabled()
    {
        Rect.Wish = this;
        Changed();
    }

    protected override void WhenDisabled()
    {
        Rect.Wish = null;
        Changed();
    }
}
