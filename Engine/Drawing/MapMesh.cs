namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>Triangles on the map, around the object's place: what belongs to a picture without being part of it.</summary>
public sealed class MapMesh : Graphic
{
    readonly GraphicMesh mesh = new();
    SKRect area;
    Texture? texture;

    /// <summary>As the first child of a picture it is drawn before that, not after it.</summary>
    public bool IsBehindParent;
    /// <summary>It faces whoever looks at the map; else it lies in its object's plane.</summary>
    public bool Upright = true;

    public override Texture? MainTexture => texture;

    public void Take(List<UiVertex> triangles, Texture? texture)
    {
        this.texture = texture;
        mesh.Take(triangles);
        area = SKRect.Empty;
        foreach (var at in triangles) area = area.IsEmpty ? Around(at.Position) : SKRect.Union(area, Around(at.Position));
        Changed();
    }

    static SKRect Around(Vector3 at) => SKRect.Create(at.X - 0.001f, -at.Y - 0.001f, 0.002f, 0.002f);

    protected internal override SKRect? DrawnArea(Vector2 size) => Upright ? MapPlane.AreaOfStanding(area, Transform.LocalToRoot) : area;

    protected internal override void Draw(Painter painter)
    {
        if (Upright) painter.StandUpright(Transform.LocalToRoot.GetDeterminant());
        mesh.Draw(painter, this, Material);
    }

    public override bool Hit(Vector2 local) => false;
}
