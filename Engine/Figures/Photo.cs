namespace Hollix;

using System.Numerics;
using System.Text.Json;
using SkiaSharp;

/// <summary>
/// People in front of a place: {"picture-Ysra_2": {"background": "harbour", "people": ["Ysra Happy"]}}. With "over", somebody stands
/// alone in the middle, and that picture lies over both.
/// </summary>
public sealed class Photo : Artwork
{
    const float PeopleScale = 1.34f, PeopleTop = 110, Margin = 183, ArtistScale = 1.1f, ArtistTop = 132;

    sealed record Row(string Background, string[] People, string? Over = null);

    readonly Row row;

    Photo(Row row)
    {
        this.row = row;
        Size = new Vector2(1920, 1080);
        Anchor = Size / 2;
    }

    /// <summary>Makes those of a file known as sprites. The people have to be there.</summary>
    public static void Index(string file)
    {
        if (!File.Exists(file)) return;
        var options = new JsonSerializerOptions { PropertyNameCaseInsensitive = true, ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };
        foreach (var (id, row) in JsonSerializer.Deserialize<Dictionary<string, Row>>(File.ReadAllText(file), options)!) Sprites.Add(id, new Photo(row));
    }

    internal override void Paint(SKCanvas canvas)
    {
        Sprites.Find(row.Background)!.Art.Paint(canvas);
        for (var i = 0; i < row.People.Length; i++)
        {
            if (row.People[i].Split(' ') is not [var name, var face] || People.Find(name) is not { } person) continue;
            var art = FigureArt.Of(person, FigureKind.Portrait);
            var skeleton = new Skeleton(art);
            skeleton.Update();
            canvas.Save();
            var (scale, top) = row.Over == null ? (PeopleScale, PeopleTop) : (ArtistScale, ArtistTop);
            var width = art.Size.X * scale;
            // The first stands at the left, a second one at the right.
            canvas.Translate(row.Over != null ? (Size.X - width) / 2 : i == 0 ? Margin : Size.X - Margin - width, top);
            canvas.Scale(scale);
            skeleton.DrawShapes(canvas, art.Faces.Contains(face) ? face : FigureMotion.Idle.Name);
            canvas.Restore();
        }
        if (row.Over != null) Sprites.Find(row.Over)!.Art.Paint(canvas);
    }
}
