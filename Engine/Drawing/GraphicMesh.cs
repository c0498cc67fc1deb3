namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>The triangles of a graphic after its mesh effects, kept until something changes.</summary>
sealed class GraphicMesh
{
    static readonly List<UiVertex> scratch = [];

    UiVertex[] vertices = [];
    SoftGlow?[] glows = [];
    Vector2 builtFor;

    public bool IsStale { get; set; } = true;

    public void Draw(Painter painter, Graphic graphic, ReadOnlySpan<MeshEffect> effects, Material? material)
    {
        if (IsStale || builtFor != painter.Size) Build(graphic, effects, painter.Size);
        Draw(painter, graphic, material);
    }

    public void Draw(Painter painter, Graphic graphic, Material? material)
    {
        if (vertices.Length == 0) return;
        if (material?.Shader == null) DrawAll(painter, graphic, material);
        else DrawShaded(painter, graphic, material);
    }

    void Build(Graphic graphic, ReadOnlySpan<MeshEffect> effects, Vector2 size)
    {
        (IsStale, builtFor) = (false, size);
        scratch.Clear();
        graphic.FillMesh(scratch);
        foreach (var effect in effects)
            if (effect.Enabled) effect.ModifyMesh(scratch);
        Take(scratch);
    }

    public void Take(List<UiVertex> triangles)
    {
        foreach (var glow in glows) glow?.Dispose();
        (vertices, glows) = ([.. triangles], []);
    }

    /// <summary>The origin of the drawing space.</summary>
    static Vector2 CornerOf(Graphic graphic) => graphic.Transform is RectTransform rect ? new Vector2(rect.Min.X, rect.Max.Y) : Vector2.Zero;

    static SKPoint PlaceOf(in UiVertex vertex, Vector2 corner) => new(vertex.Position.X - corner.X, corner.Y - vertex.Position.Y);

    void DrawAll(Painter painter, Graphic graphic, Material? material)
    {
        var (places, colors, texels) = (new SKPoint[vertices.Length], new SKColor[vertices.Length], new SKPoint[vertices.Length]);
        var texture = graphic.MainTexture;
        var pixels = texture?.Size ?? Vector2.One;
        var corner = CornerOf(graphic);
        for (var i = 0; i < vertices.Length; i++)
        {
            ref var vertex = ref vertices[i];
            places[i] = PlaceOf(vertex, corner);
            colors[i] = vertex.Color;
            texels[i] = new SKPoint(vertex.Uv0.X * pixels.X, (1 - vertex.Uv0.Y) * pixels.Y);
        }
        using var shader = texture?.Fitting(pixels) ?? SKShader.CreateColor(SKColors.White);
        using var paint = painter.Paint(Color.White, material);
        paint.Shader = shader;
        painter.Canvas.DrawVertices(SKVertexMode.Triangles, places, texels, colors, SKBlendMode.Modulate, null, paint);
    }

    /// <summary>
    /// Two triangles at a time, as the two halves of a rectangle: over them every channel changes evenly, so the shader is told
    /// its value at the origin and its change along x and y.
    /// </summary>
    void DrawShaded(Painter painter, Graphic graphic, Material material)
    {
        var corner = CornerOf(graphic);
        var corners = new SKPoint[6];
        var hasPicture = false;
        for (var first = 0; first + 3 <= vertices.Length; first += corners.Length)
        {
            if (vertices[first].Tangent.W == 0)
            {
                if (!hasPicture) graphic.DrawUnshaded(painter);
                hasPicture = true;
                continue;
            }
            if (!Renderer.HasCard && GlowRenderUtility.IsGlowMaterial(material))
            {
                if (glows.Length == 0) glows = new SoftGlow[vertices.Length / 6];
                (glows[first / 6] ??= new SoftGlow(vertices[first], vertices[first + 2], corner)).Draw(painter, material, graphic.MainTexture);
                continue;
            }
            if (vertices.Length - first < 6) corners = new SKPoint[3];
            for (var i = 0; i < corners.Length; i++) corners[i] = PlaceOf(vertices[first + i], corner);
            if (Slopes.Of(corners[0], corners[1], corners[2]) is not { } slopes) continue;
            var (a, b, c) = (vertices[first], vertices[first + 1], vertices[first + 2]);
            float[]? Channel(string name) => name switch
            {
                "_Uv0" => slopes.Along(a.Uv0, b.Uv0, c.Uv0),
                "_Uv1" => slopes.Along(a.Uv1, b.Uv1, c.Uv1),
                "_Uv2" => slopes.Along(a.Uv2, b.Uv2, c.Uv2),
                "_Uv3" => slopes.Along(a.Uv3, b.Uv3, c.Uv3),
                "_Tangent" => slopes.Along(a.Tangent, b.Tangent, c.Tangent),
                _ => null,
            };
            // In texture coordinates, which run from the lower left like those of the vertices.
            SKShader? Texture() => graphic.MainTexture?.Fitting(Vector2.One, upwards: true);
            using var shader = material.MakeShader(new ShaderInput(painter.Size, a.Color, Texture, painter, channels: Channel));
            using var paint = new SKPaint { Shader = shader, Color = painter.Faded(Color.White.WithAlpha(a.Color.A)) };
            painter.Canvas.DrawVertices(SKVertexMode.Triangles, corners, null!, paint);
        }
    }

    /// <summary>Turns values at three corners into a plane over x and y.</summary>
    readonly record struct Slopes(SKPoint Origin, SKPoint Ab, SKPoint Ac, float Area)
    {
        public static Slopes? Of(SKPoint a, SKPoint b, SKPoint c)
        {
            var (ab, ac) = (b - a, c - a);
            var area = ab.X * ac.Y - ab.Y * ac.X;
            return MathF.Abs(area) < 1e-6f ? null : new Slopes(a, ab, ac, area);
        }

        public float[] Along(Vector4 a, Vector4 b, Vector4 c)
        {
            var (toB, toC) = (b - a, c - a);
            var x = (toB * Ac.Y - toC * Ab.Y) / Area;
            var y = (toC * Ab.X - toB * Ac.X) / Area;
            var origin = a - x * Origin.X - y * Origin.Y;
            return [origin.X, origin.Y, origin.Z, origin.W, x.X, x.Y, x.Z, x.W, y.X, y.Y, y.Z, y.W];
        }
    }
}
