namespace Hollix;

using System.Numerics;

/// <summary>
/// Something that is seen. It draws in its own space: for a rectangle the origin is the upper left corner and the unit that of
/// the canvas; on the map the origin is the object's place and the unit that of the world. y points down in both.
/// </summary>
public abstract class Graphic : Component
{
    [Authored] Color color = Color.White;
    [Authored] Material? material;

    /// <summary>The pointer stops here; without it, it goes through to what lies behind.</summary>
    public bool CatchesPointer = true;
    /// <summary>Makes the area that catches it smaller on the left, top, right and bottom; negative numbers make it larger.</summary>
    public Vector4 HitPadding;

    public Color Color
    {
        get => color;
        set
        {
            if (color == value) return;
            color = value;
            Changed();
        }
    }

    /// <summary>How it is painted; none is the usual way.</summary>
    public Material? Material
    {
        get => material;
        set
        {
            if (material == value) return;
            material = value;
            Changed();
        }
    }

    /// <summary>The picture has to be drawn anew.</summary>
    protected void Changed() => Engine.Invalidate();

    protected internal abstract void Draw(Painter painter);

    /// <summary>Whether a point of this object's own space (origin at the pivot, y up) belongs to it.</summary>
    public virtual bool Hit(Vector2 local) => Transform is RectTransform rect && rect.Contains(local, HitPadding);
}
