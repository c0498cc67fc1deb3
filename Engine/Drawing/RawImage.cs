namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>Stretches a texture over its rectangle: a downloaded picture, or one that the program draws into.</summary>
public class RawImage : Graphic
{
    [Authored] Texture? texture;

    public Texture? Texture
    {
        get => texture;
        set
        {
            if (texture == value) return;
            texture = value;
            Changed();
        }
    }

    /// <summary>Makes the rectangle as large as the picture.</summary>
    public void SetNativeSize()
    {
        if (texture != null) Rect.SetSize(texture.Size);
    }

    internal override bool IsOpaque => base.IsOpaque && texture != null;

    private protected override int ContentVersion => texture?.Version ?? 0;

    protected internal override SKRect? DrawnArea(Vector2 size) => SKRect.Create(size.X, size.Y);

    protected internal override void Draw(Painter painter)
    {
        if (painter.Size.X <= 0 || painter.Size.Y <= 0 || ShownColor.A <= 0) return;
        if (Material is { Shader: not null } material) DrawShaded(painter, material);
        else DrawPlain(painter, ShownColor, Material);
    }

    void DrawShaded(Painter painter, Material material)
    {
        if (material.Shader!.InMemory != null) painter.DrawShaded(material, ShownColor, painter.Size, usual => DrawPlain(usual, Color.White, null));
        else painter.DrawShaded(material, ShownColor, painter.Size, () => texture?.Fitting(painter.Size));
    }

    void DrawPlain(Painter painter, Color color, Material? material)
    {
        if (texture?.Image is { } image)
        {
            var place = SKRect.Create(painter.Size.X, painter.Size.Y);
            // Pixels at the size shown are worth it for what stays; on a graphics card the picture is there already.
            if (!image.IsTextureBacked && texture.ChangedIn < Renderer.Frame - 1) painter.DrawArt(texture.Art, place, color, material);
            else
            {
                using var paint = painter.Paint(color, material);
                painter.Canvas.DrawImage(image, place, new SKSamplingOptions(SKFilterMode.Linear), paint);
            }
        }
        else painter.DrawPlain(painter.Size, color, material);
    }

    public override Texture? MainTexture => texture;

    protected internal override void FillMesh(List<UiVertex> triangles) =>
        MeshShapes.AddGrid(triangles, ShownColor, [Rect.Min.X, Rect.Max.X], [0, 1], [Rect.Min.Y, Rect.Max.Y], [0, 1]);
}
