namespace Hollix;

using System.Numerics;

/// <summary>Can be carried to a <see cref="Drop"/>.</summary>
public sealed class Drag : Component, IPointerDrag
{
    /// <summary>Shown while it is carried, under the pointer.</summary>
    [Authored] public RectTransform? Picture;
    /// <summary>What it stands for.</summary>
    public object? Load { get; set; }

    public event Action? Began;
    /// <summary>With the place that took it, or none.</summary>
    public event Action<Drop?>? Ended;

    void IPointerDrag.DragStarted(PointerEvent e)
    {
        Show(true, e);
        Began?.Invoke();
    }

    void IPointerDrag.Dragged(PointerEvent e) => Show(true, e);

    void IPointerDrag.DragEnded(PointerEvent e)
    {
        Show(false, e);
        var place = Pointer.At(e.Position)?.InParents<Drop>();
        if (place is not { IsAwake: true } || !place.Take(this)) place = null;
        Ended?.Invoke(place);
    }

    void Show(bool shown, PointerEvent e)
    {
        if (Picture?.Parent is not { } parent) return;
        Picture.Object.SetActive(shown);
        Picture.LocalPosition = new Vector3(parent.FromScreen(e.Position), 0);
    }
}

/// <summary>A place that things can be dropped on.</summary>
public sealed class Drop : Component
{
    public Func<Drag, bool> Accepts { get; set; } = _ => true;
    public event Action<Drag>? Taken;

    internal bool Take(Drag thing)
    {
        if (!Accepts(thing)) return false;
        Taken?.Invoke(thing);
        return true;
    }
}
