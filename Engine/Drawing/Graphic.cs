namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// Something that is seen. It draws in its own space: for a rectangle the origin is the upper left corner and the unit that of
/// the canvas; on the map the origin is the object's place and the unit that of the world. y points down in both.
/// </summary>
public abstract class Graphic : Component
{
    [Authored] Color color = Color.White;
    [Authored] Material? material;
    /// <summary>The material after other components changed it.</summary>
    Material? painted;
    GraphicMesh? mesh;
    int changes;
    /// <summary>How many controls that can't be used it belongs to.</summary>
    [Authored] int dimmed;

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

    /// <summary>What it is painted in: paler than its colour while a control can't be used, whatever colour it is given meanwhile.</summary>
    public Color ShownColor => dimmed > 0 ? Dimmed : color;
    protected virtual Color Dimmed => color.WithAlpha(color.A * Theme.Current.States.DisabledIcon);

    protected override void WhenCreated()
    {
        if (dimmed > 0) dimmed = Control.Adopt(this);
    }

    internal void Dim(bool more)
    {
        dimmed += more ? 1 : -1;
        Changed();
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
    protected void Changed()
    {
        changes++;
        MarkMeshDirty();
        Engine.Touch();
    }

    protected internal abstract void Draw(Painter painter);

    /// <summary>The part of its own space in which it draws, when that is known; only this is drawn anew after a change.</summary>
    protected internal virtual SKRect? DrawnArea(Vector2 size) => null;

    /// <summary>The same for what is drawn in pixels of the screen, wherever its object is.</summary>
    internal virtual SKRectI? PlaceOnScreen => null;

    /// <summary>The picture has no holes, and nobody needs to draw what lies behind it.</summary>
    public bool IsSolid;

    /// <summary>Nothing shines through anywhere in its rectangle.</summary>
    internal virtual bool IsOpaque => IsSolid && ShownColor.A >= 1 && Material == null;

    /// <summary>Another number means another look.</summary>
    internal int Version => HashCode.Combine(changes, (painted ?? material)?.Version, ContentVersion);

    /// <summary>The same for what others draw and this shows.</summary>
    private protected virtual int ContentVersion => 0;

    /// <summary>The part in which it draws with all that effects put around it.</summary>
    internal SKRect? ReachOf(Vector2 size)
    {
        var area = DrawnArea(size);
        foreach (var effect in Object.DrawParts.Effects)
            if (effect.Enabled) area = area is { } known && effect.Overhang is { } more ? SKRect.Inflate(known, more, more) : null;
        return area;
    }

    // ---- for components that change how it is drawn

    /// <summary>The picture on its triangles.</summary>
    public virtual Texture? MainTexture => null;

    /// <summary>The triangles that show it, for mesh effects; without any it can't be changed by them.</summary>
    protected internal virtual void FillMesh(List<UiVertex> triangles) { }

    internal void MarkMeshDirty()
    {
        if (mesh is { IsStale: true }) return;
        if (mesh != null) mesh.IsStale = true;
        changes++;
        Engine.Touch();
    }

    /// <summary>Draws it with all that the other components of its object do to it.</summary>
    internal void Show(Painter painter)
    {
        var parts = Object.DrawParts;
        if (parts.Modifiers.Length == 0 && parts.Effects.Length == 0)
        {
            painted = null;
            DrawAlone(painter);
            return;
        }
        var own = material;
        foreach (var modifier in parts.Modifiers)
            if (((Component)modifier).Enabled) material = modifier.GetModifiedMaterial(material);
        painted = material;
        if (parts.HasEffect && MainTexture != null) (mesh ??= new GraphicMesh()).Draw(painter, this, parts.Effects, material);
        else DrawAlone(painter);
        material = own;
    }

    void DrawAlone(Painter painter)
    {
        if (material?.Shader is { NeedsMesh: true } && this is not MapMesh) DrawUnshaded(painter);
        else Draw(painter);
    }

    /// <summary>The picture itself, among the triangles that an effect put around it.</summary>
    internal void DrawUnshaded(Painter painter)
    {
        var shaded = material;
        material = null;
        Draw(painter);
        material = shaded;
    }

    /// <summary>Whether a point of this object's own space (origin at the pivot, y up) belongs to it.</summary>
    public virtual bool Hit(Vector2 local) => Transform is RectTransform rect && rect.Contains(local, HitPadding);
}
