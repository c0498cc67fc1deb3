namespace Hollix;

/// <summary>A component that lets only a part of what hangs below its object be seen.</summary>
public interface IClip
{
    /// <summary>Narrows the canvas, which is in the object's own drawing space. The caller restores it.</summary>
    void Clip(Painter painter);

    /// <summary>Everything below is drawn; the canvas is still as <see cref="Clip"/> left it.</summary>
    void Unclip(Painter painter) { }

    /// <summary>Whether the pointer can reach what lies below at this point of the object's own space.</summary>
    bool LetsThrough(System.Numerics.Vector2 local);
}
