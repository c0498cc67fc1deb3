namespace Hollix;

using System.Numerics;
using System.Text.Json;
using SkiaSharp;

/// <summary>Several named pictures cut from one, for example from a downloaded one.</summary>
public sealed class SpriteAtlas
{
    readonly Dictionary<string, Sprite> sprites = [];

    public SpriteAtlas(string name) => Name = name;

    public string Name { get; }
    public IReadOnlyCollection<Sprite> Sprites => sprites.Values;
    public Sprite? Find(string name) => sprites.GetValueOrDefault(name);

    /// <param name="from">The upper left corner in the texture's pixels.</param>
    /// <param name="border">Edges that are not stretched: left, top, right, bottom.</param>
    public void Cut(string name, Texture texture, Vector2 from, Vector2 size, Vector4 border = default) =>
        sprites[name] = new Sprite(name, new TexturePart(texture, SKRect.Create(from.X, from.Y, size.X, size.Y), border));

    /// <param name="table">{"name": [x, y, width, height]}, or with the four edges that are not stretched behind them.</param>
    public static SpriteAtlas Read(string name, Texture texture, string table)
    {
        var atlas = new SpriteAtlas(name);
        using var json = JsonDocument.Parse(table);
        foreach (var entry in json.RootElement.EnumerateObject())
        {
            var n = entry.Value.EnumerateArray().Select(v => v.GetSingle()).ToArray();
            if (n.Length is not (4 or 8)) throw new InvalidDataException($"'{name}': '{entry.Name}' needs 4 or 8 numbers.");
            atlas.Cut(entry.Name, texture, new Vector2(n[0], n[1]), new Vector2(n[2], n[3]), n.Length == 8 ? new Vector4(n[4], n[5], n[6], n[7]) : default);
        }
        return atlas;
    }
}
