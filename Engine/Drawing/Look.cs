namespace Hollix;

using SkiaSharp;

/// <summary>How a picture differs from its drawing: tinted, lightened, grey, mirrored. Its opacity is another matter.</summary>
readonly record struct Look
{
    const int MostFilters = 500;

    static readonly Dictionary<Look, SKColorFilter> filters = [];

    readonly uint tint;
    readonly float light;
    readonly Material? material;
    public bool IsMirrored { get; init; }

    public static readonly Look Plain = new(Color.White, 0, null);

    public Look(Color color, float light, Material? material)
    {
        tint = (uint)(SKColor)color.WithAlpha(1);
        this.light = light;
        this.material = material?.Filter == null ? null : material;
    }

    public bool HasOwnColors => this with { IsMirrored = false } == Plain;

    /// <summary>None when the colours are the drawing's own.</summary>
    public SKColorFilter? Filter
    {
        get
        {
            if (HasOwnColors) return null;
            var colors = this with { IsMirrored = false };
            lock (filters)
            {
                if (filters.TryGetValue(colors, out var filter)) return filter;
                if (filters.Count >= MostFilters) filters.Clear();
                return filters[colors] = Make();
            }
        }
    }

    SKColorFilter Make()
    {
        var color = (SKColor)tint;
        var (r, g, b) = (color.Red / 255f * (1 + light), color.Green / 255f * (1 + light), color.Blue / 255f * (1 + light));
        var tinted = SKColorFilter.CreateColorMatrix([r, 0, 0, 0, 0, 0, g, 0, 0, 0, 0, 0, b, 0, 0, 0, 0, 0, 1, 0]);
        return material?.Filter is { } filter ? SKColorFilter.CreateCompose(filter, tinted) : tinted;
    }
}
