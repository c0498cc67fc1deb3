namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>The triangles of a graphic after its mesh effects, kept until something changes.</summary>
sealed class GraphicMesh
{
    static readonly List<UiVertex> scratch = [];

    readonly Dictionary<int, SoftPicture> soft = [];
    UiVertex[] vertices = [];
    Vector2 builtFor;

    public bool IsStale { get; set; } = true;

    public void Draw(Painter painter, Graphic graphic, ReadOnlySpan<MeshEffect> effects, Material? material)
    {
        if (IsStale || builtFor != painter.Size) Build(graphic, effects, painter.Size);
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
        vertices = [.. scratch];
        foreach (var light in soft.Values) light.Dispose();
        soft.Clear();
    }

    static SKPoint PlaceOf(in UiVertex vertex, RectTransform rect) => new(vertex.Position.X - rect.Min.X, rect.Max.Y - vertex.Position.Y);

    void DrawAll(Painter painter, Graphic graphic, Material? material)
    {
        var (places, colors, texels) = (new SKPoint[vertices.Length], new SKColor[vertices.Length], new SKPoint[vertices.Length]);
        var texture = graphic.MainTexture;
        var pixels = texture?.Size ?? Vector2.One;
        for (var i = 0; i < vertices.Length; i++)
        {
            ref var vertex = ref vertices[i];
            places[i] = PlaceOf(vertex, graphic.Rect);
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
        var rect = graphic.Rect;
        var corners = new SKPoint[6];
        var isPlainDrawn = false;
        for (var first = 0; first + 3 <= vertices.Length; first += corners.Length)
        {
            if (vertices.Length - first < 6) corners = new SKPoint[3];
            if (material.IsPlain?.Invoke(vertices[first]) == true)
            {
                if (!isPlainDrawn) graphic.DrawPlain(painter);
                isPlainDrawn = true;
                continue;
            }
            for (var i = 0; i < corners.Length; i++) corners[i] = PlaceOf(vertices[first + i], rect);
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
            var texture = graphic.MainTexture?.Fitting(Vector2.One, upwards: true);
            using var paint = new SKPaint { Color = painter.Faded(Color.White.WithAlpha(a.Color.A)) };
            SKShader? Shader() => material.MakeShader(new ShaderInput(painter.Size, a.Color, texture, channels: Channel));
            if (Renderer.Card == null && material.Detail?.Invoke(a) is > 0 and var detail && detail < painter.PixelScale)
            {
                if (!soft.TryGetValue(first, out var light)) soft[first] = light = new SoftPicture();
                light.Draw(painter.Canvas, corners, detail, material, Shader, paint);
                continue;
            }
            using var shader = Shader();
            paint.Shader = shader;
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

/// <summary>A soft part of a mesh as a small picture, made anew only when its material changes.</summary>
sealed class SoftPicture : IDisposable
{
    SKSurface? surface;
    SKImage? image;
    Material? madeOf;
    int version;

    public void Draw(SKCanvas canvas, SKPoint[] corners, float detail, Material material, Func<SKShader?> makeShader, SKPaint paint)
    {
        var place = new SKRect(corners.Min(c => c.X), corners.Min(c => c.Y), corners.Max(c => c.X), corners.Max(c => c.Y));
        if (image == null || madeOf != material || version != material.Version)
        {
            (madeOf, version) = (material, material.Version);
            var size = new SKSizeI((int)MathF.Ceiling(place.Width * detail), (int)MathF.Ceiling(place.Height * detail));
            surface ??= SKSurface.Create(new SKImageInfo(Math.Max(1, size.Width), Math.Max(1, size.Height), SKImageInfo.PlatformColorType, SKAlphaType.Premul));
            image?.Dispose();
            using var shader = makeShader();
            using var all = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Src };
            surface.Canvas.ResetMatrix();
            surface.Canvas.Scale(size.Width / place.Width, size.Height / place.Height);
            surface.Canvas.Translate(-place.Left, -place.Top);
            surface.Canvas.DrawPaint(all);
            image = surface.Snapshot();
        }
        canvas.DrawImage(image, place, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    public void Dispose()
    {
        image?.Dispose();
        surface?.Dispose();
    }
}
