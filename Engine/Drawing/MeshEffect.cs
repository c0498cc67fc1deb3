namespace Hollix;

using System.Numerics;

/// <summary>A corner of a triangle. Positions are in the object's own space, y up; texture coordinates run from the lower left.</summary>
public record struct UiVertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public Vector4 Tangent;
    public Color Color;
    public Vector4 Uv0, Uv1, Uv2, Uv3;

    /// <summary>Facing whoever looks at the screen.</summary>
    public static readonly Vector3 DefaultNormal = new(0, 0, -1);
    public static readonly Vector4 DefaultTangent = new(1, 0, 0, -1);
}

/// <summary>
/// Gets the triangles of the graphics on its object whenever they are built, and may put others in their place. Those whose
/// tangent's w it sets to 0 are the graphic itself: it is drawn there as sharp as always, without the material's shader.
/// </summary>
public abstract class MeshEffect : Component
{
    /// <param name="triangles">Three vertices each.</param>
    public abstract void ModifyMesh(List<UiVertex> triangles);

    /// <summary>How far its triangles reach beyond the graphic; nothing when it can't say.</summary>
    public virtual float? Overhang => null;

    /// <summary>Asks for the triangles again.</summary>
    protected void MarkVerticesDirty()
    {
        foreach (var component in Object.Components)
            if (component is Graphic graphic) graphic.MarkMeshDirty();
    }

    protected override void WhenEnabled() => MarkVerticesDirty();
    protected override void WhenDisabled() => MarkVerticesDirty();
}

/// <summary>A component that lets the graphics on its object be painted with another material than their own.</summary>
public interface IMaterialModifier
{
    Material? GetModifiedMaterial(Material? material);
}
