namespace Hollix;

using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

/// <summary>
/// One rectangle of a glow where no graphics card runs its shader, which takes a hundred times as long in memory. What the shader
/// would find out for each pixel is kept, and only the pixels that can shine are painted, when the light has changed.
/// </summary>
sealed class SoftGlow(UiVertex leftBelow, UiVertex rightAbove, Vector2 corner) : IDisposable
{
    /// <summary>Where a pixel is in the picture and, from the shape's middle, in the shape; how much of the light is left there.</summary>
    readonly record struct Spot(int At, float Light, float Share, Vector2 Place, byte Turn);

    // Shared by all glows: they are painted one after the other.
    static uint[] paper = [];

    /// <summary>Of the same picture in the same size, for as long as one of them is seen: ten cards may begin to shine at once.</summary>
    static readonly Dictionary<(UiVertex, UiVertex, int Picture, float Scale, float Knockout, bool Turns), WeakReference<Spot[]>> known = [];
    const int MostKnown = 50;

    Spot[] spots = [];
    SKRectI place;
    float madeFor, madeKnockout;
    bool madeTurns;
    SKImage? image;
    Material? painted;
    int paintedVersion;

    int Mode => (int)leftBelow.Tangent.W;
    bool IsShine => Mode == GlowRenderUtility.ModeShine;
    Vector2 ShapeSize => new(leftBelow.Uv0.Z, leftBelow.Uv0.W);

    /// <summary>Nothing shines yet. Most glows wait for their moment and never get it.</summary>
    bool IsDark(Material material) => IsShine
        ? material.GetVector(GlowRenderUtility.GlowSweepDirectionId) is { Z: <= 0 } or { W: 0 } : material.GetFloat(GlowRenderUtility.GlowIntensityId) == 0;

    public void Draw(Painter painter, Material material, Texture? shape)
    {
        if (IsDark(material)) return;
        // While it grows or shrinks nobody sees how sharp it is.
        var scale = painter.IsNearRest ? painter.RestScale : painter.PixelScale / madeFor is > 0.7f and < 1.5f ? madeFor : painter.PixelScale;
        var knockout = material.GetFloat(GlowRenderUtility.GlowKnockoutId);
        var turns = material.GetFloat(GlowRenderUtility.GlowOrbitCountId) > 0;
        if (scale != madeFor || knockout != madeKnockout || (turns && !madeTurns))
        {
            (madeFor, madeKnockout, madeTurns, painted) = (scale, knockout, turns, null);
            Measure(scale, knockout, shape, material.GetTexture(GlowRenderUtility.GlowTextureId));
        }
        if (painted != material || paintedVersion != material.Version)
        {
            (painted, paintedVersion) = (material, material.Version);
            image?.Dispose();
            image = spots.Length == 0 ? null : Paint(material);
        }
        var additive = IsShine ? 1 : material.GetFloat(GlowRenderUtility.GlowAdditiveId);
        if (image != null) painter.DrawMade(image, place.Location, scale, leftBelow.Color.A, additive);
    }

    public void Dispose()
    {
        image?.Dispose();
        (image, painted) = (null, null);
    }

    // ---- once for each size

    void Measure(float scale, float knockout, Texture? texture, Texture? glow)
    {
        spots = [];
        if (texture == null || glow == null) return;
        var (from, to) = (InDrawing(leftBelow), InDrawing(rightAbove));
        place = SKRectI.Ceiling(new SKRect(from.Position.X * scale, to.Position.Y * scale, to.Position.X * scale, from.Position.Y * scale), outwards: true);
        var shape = (from, to, texture.Id, scale, knockout, madeTurns);
        if (known.TryGetValue(shape, out var before) && before.TryGetTarget(out var same))
        {
            spots = same;
            return;
        }
        spots = FindSpots(from.Position, to.Position, scale, knockout, texture.Coverage, glow.Coverage);
        // Its pixels change in place.
        if (texture is OffscreenTarget) return;
        if (known.Count >= MostKnown) known.Clear();
        known[shape] = new WeakReference<Spot[]>(spots);
    }

    /// <summary>In the units of the drawing, y down, and whatever its colour is.</summary>
    UiVertex InDrawing(UiVertex vertex) => vertex with { Position = new Vector3(vertex.Position.X - corner.X, corner.Y - vertex.Position.Y, 0), Color = default };

    Spot[] FindSpots(Vector3 from, Vector3 to, float scale, float knockout, Coverage sharp, Coverage blurred)
    {
        var (left, bottom, right, top) = (from.X, from.Y, to.X, to.Y);
        var (size, knots) = (ShapeSize, leftBelow.Uv1);
        var u = new float[place.Width];
        var across = new (float Place, float Baked)[place.Width];
        for (var x = 0; x < u.Length; x++)
        {
            var part = ((place.Left + x + 0.5f) / scale - left) / (right - left);
            across[x] = (float.Lerp(leftBelow.Uv0.X, rightAbove.Uv0.X, part), float.Lerp(leftBelow.Tangent.X, rightAbove.Tangent.X, part));
            u[x] = Coverage.Coordinate(across[x].Place, knots.X, knots.Y, size.X, leftBelow.Uv2);
        }
        var (found, counts) = (new Spot[place.Width * place.Height], new int[place.Height]);
        Parallel.For(0, counts.Length, FindRow);
        var all = new Spot[counts.Sum()];
        for (int y = 0, at = 0; y < counts.Length; at += counts[y++]) Array.Copy(found, y * place.Width, all, at, counts[y]);
        return all;

        void FindRow(int y)
        {
            var part = (bottom - (place.Top + y + 0.5f) / scale) / (bottom - top);
            var up = float.Lerp(leftBelow.Uv0.Y, rightAbove.Uv0.Y, part);
            var baked = float.Lerp(leftBelow.Tangent.Y, rightAbove.Tangent.Y, part);
            var v = Coverage.Coordinate(up, knots.Z, knots.W, size.Y, leftBelow.Uv3);
            for (var x = 0; x < u.Length; x++)
            {
                var at = new Vector2(across[x].Place, up);
                var isInside = at.X > 0 && at.Y > 0 && at.X < size.X && at.Y < size.Y;
                var opacity = isInside ? sharp.At(u[x], v) : 0;
                var share = Mode == GlowRenderUtility.ModeOuter ? 1 - opacity * knockout : opacity;
                if (share <= 0) continue;
                var blur = IsShine ? 0 : blurred.At(across[x].Baked, baked);
                // Half at a straight edge, and next to nothing where the glow ends.
                var light = 2 * (Mode == GlowRenderUtility.ModeOuter ? blur : 1 - blur) - 0.0125f;
                if (light <= 0) continue;
                var fromMiddle = at - size / 2;
                var turn = madeTurns ? (byte)(int)MathF.Round(MathF.Atan2(fromMiddle.Y / size.Y, fromMiddle.X / size.X) * (256 / MathF.Tau)) : (byte)0;
                found[y * place.Width + counts[y]++] = new Spot(y * place.Width + x, light, share, fromMiddle / Math.Max(size.X, size.Y), turn);
            }
        }
    }

    // ---- whenever the light changes

    SKImage? Paint(Material material)
    {
        var color = material.GetColor(GlowRenderUtility.GlowColorId);
        var intensity = material.GetFloat(GlowRenderUtility.GlowIntensityId);
        var softness = 1 / (1 - material.GetFloat(GlowRenderUtility.GlowSpreadId));
        var (sweep, direction) = (material.GetVector(GlowRenderUtility.GlowSweepId), material.GetVector(GlowRenderUtility.GlowSweepDirectionId));
        var orbit = OrbitOf(material);
        var tints = Tints(IsShine ? Color.Lerp(color, Color.White, 0.5f).WithAlpha(color.A) : color);
        var size = place.Width * place.Height;
        if (paper.Length < size) paper = new uint[size];
        var pixels = paper.AsSpan(0, size);
        pixels.Clear();
        var brightest = 0;
        foreach (ref readonly var spot in spots.AsSpan())
        {
            var band = 0f;
            if (direction.Z > 0)
            {
                var distance = (spot.Place.X * direction.X + spot.Place.Y * direction.Y - sweep.X) / sweep.Y;
                if (MathF.Abs(distance) < 3) band = MathF.Exp(-distance * distance);
            }
            float light;
            if (IsShine) light = band * direction.W;
            else
            {
                light = Math.Min(1, spot.Light * softness) * intensity;
                if (orbit != null) light *= orbit[spot.Turn];
                if (direction.Z > 0) light *= sweep.W + sweep.Z * band;
            }
            var level = (int)(Math.Clamp(light, 0, 1) * spot.Share * 255 + 0.5f);
            brightest = Math.Max(brightest, level);
            pixels[spot.At] = tints[level];
        }
        if (brightest == 0) return null;
        return SKImage.FromPixelCopy(Pixels.Info(place.Width, place.Height), MemoryMarshal.AsBytes(pixels));
    }

    /// <summary>How bright it is in each of 256 directions from the middle.</summary>
    static float[]? OrbitOf(Material material)
    {
        var (orbit, count) = (material.GetVector(GlowRenderUtility.GlowOrbitId), material.GetFloat(GlowRenderUtility.GlowOrbitCountId));
        if (count <= 0) return null;
        var light = new float[256];
        for (var i = 0; i < light.Length; i++)
            light[i] = orbit.W + orbit.Z * MathF.Pow(0.5f + 0.5f * MathF.Cos((i * MathF.Tau / light.Length - orbit.X) * count), orbit.Y);
        return light;
    }

    /// <summary>The colour of a pixel for each strength of the light.</summary>
    static uint[] Tints(Color color)
    {
        var tints = new uint[256];
        for (var i = 0; i < tints.Length; i++)
        {
            var opacity = i * color.A;
            uint Part(float value, int shift) => (uint)Math.Clamp(value * opacity + 0.5f, 0, 255) << shift;
            tints[i] = Part(color.R, SKImageInfo.PlatformColorRedShift) | Part(color.G, SKImageInfo.PlatformColorGreenShift)
                | Part(color.B, SKImageInfo.PlatformColorBlueShift) | Part(1, SKImageInfo.PlatformColorAlphaShift);
        }
        return tints;
    }
}
