namespace NSShopCustomization.View;

using SkiaSharp;

/// <summary>A look into the back corner of a shop that is dressed in some design, or down on a floor.</summary>
public sealed class RoomPicture : Graphic
{
    const float Radius = 12, Border = 3;

    /// <summary>The town behind the walls.</summary>
    static readonly Color dusk = Color.Parse("#5E4A66");
    static readonly SKPoint halfTile = new(64, 32);

    /// <summary>Where the corner stands, as parts of the width and height.</summary>
    [Authored] float cornerX = 0.5f, cornerY = 0.38f;
    Sprite? floor, frame, paper, corner;
    bool isDim;

    /// <summary>Not to be had yet.</summary>
    public bool IsDim
    {
        get => isDim;
        set
        {
            isDim = value;
            Changed();
        }
    }

    public void ShowFloor(string design)
    {
        (floor, frame) = (Sprites.Find(design), null);
        Changed();
    }

    public void ShowRoom(string floorDesign, string wallDesign)
    {
        (floor, frame, paper, corner) = (Sprites.Find(floorDesign), Sprites.Find(wallDesign), Sprites.Find("Paper" + wallDesign), Sprites.Find("Corner" + wallDesign));
        Changed();
    }

    protected override void Draw(Painter painter)
    {
        if (floor == null) return;
        var (width, height) = (painter.Size.X, painter.Size.Y);
        using var edge = new SKRoundRect(SKRect.Create(Border / 2, Border / 2, width - Border, height - Border), Radius);
        painter.Canvas.Save();
        painter.Canvas.ClipRoundRect(edge, antialias: true);
        painter.DrawPlain(painter.Size, dusk);
        // The floor's point in the corner; x runs to the lower left from there, y to the lower right.
        var origin = frame == null ? new SKPoint(width / 2, -32) : new SKPoint(MathF.Round(width * cornerX), MathF.Round(height * cornerY));
        DrawTiles(painter, origin, (int)(width / 128 + height / 64) + 3, isOpen: frame == null);
        if (frame != null) DrawWalls(painter, origin, (int)(width / 128) + 1);
        if (isDim) painter.DrawPlain(painter.Size, Theme.Current.Colour("plum") with { A = 0.45f });
        painter.Canvas.Restore();
        using var line = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = Border, Color = painter.Faded(Theme.Current.Colour("ink")) };
        painter.Canvas.DrawRoundRect(edge, line);
    }

    /// <param name="isOpen">There are no walls: the floor goes on behind the corner.</param>
    void DrawTiles(Painter painter, SKPoint origin, int count, bool isOpen)
    {
        for (var x = isOpen ? -count : 1; x <= count; x++)
            for (var y = isOpen ? -count : 1; y <= count; y++) Put(painter, floor!, Point(origin, x, y));
    }

    void DrawWalls(Painter painter, SKPoint origin, int count)
    {
        for (var i = 1; i <= count; i++)
        {
            Put(painter, paper!, Point(origin, i, 1));
            Put(painter, frame!, Point(origin, 1, i));
        }
        Put(painter, corner!, origin);
    }

    static SKPoint Point(SKPoint origin, int x, int y) => new(origin.X + (y - x) * halfTile.X, origin.Y + (x + y) * halfTile.Y);

    static void Put(Painter painter, Sprite sprite, SKPoint at)
    {
        var place = SKRect.Create(at.X - sprite.Anchor.X, at.Y - sprite.Anchor.Y, sprite.Size.X, sprite.Size.Y);
        if (place.IntersectsWith(SKRect.Create(painter.Size.X, painter.Size.Y))) painter.DrawSprite(sprite, place, Color.White);
    }
}
