namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>A component that lets only a part of what hangs below its object be seen.</summary>
public interface IClip
{
    /// <summary>Narrows the canvas, which is in the object's own drawing space. The caller restores it.</summary>
    void Clip(Painter painter);

    /// <summary>Everything below is drawn; the canvas is still as <see cref="Clip"/> left it.</summary>
    void Unclip(Painter painter) { }

    /// <summary>The part of the object's drawing space that it lets through at most; none when it isn't known.</summary>
    SKRect? Reach(Vector2 size) => null;

    /// <summary>Another number means that it lets through something else.</summary>
    int Version => 0;

    /// <summary>Whether the pointer can reach what lies below at this point of the object's own space.</summary>
    bool LetsThrough(Vector2 local);
}
