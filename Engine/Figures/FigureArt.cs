namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>A bone as it is drawn. The pivot is where it turns, in the drawing's units.</summary>
/// <param name="Parent">Whose movement it shares; one that is drawn further back can hang on a bone that comes later.</param>
sealed record BoneRest(string Name, string? Parent, Vector2 Pivot);

/// <summary>What one bone moves, between two layers of others. With a face it is seen only while that face is shown.</summary>
sealed record FigurePiece(int Bone, string? Face, SKPicture Picture, SKRect Bounds);

/// <summary>The drawing of a person from one side, cut into pieces. All figures of that person share it.</summary>
sealed class FigureArt(Vector2 size, BoneRest[] bones, FigurePiece[] pieces)
{
    static readonly Dictionary<(string, FigureKind), WeakReference<FigureArt>> known = [];
    /// <summary>The small ones stay: people on the map turn round all the time.</summary>
    static readonly List<FigureArt> kept = [];

    readonly Dictionary<int, FigureSheet> sheets = [];
    readonly Dictionary<(string Motion, int Frame, string Face), Sprite> frames = [];

    public Vector2 Size { get; } = size;
    public BoneRest[] Bones { get; } = bones;
    public FigurePiece[] Pieces { get; } = pieces;
    public HashSet<string> Faces { get; } = [.. pieces.Select(p => p.Face).OfType<string>()];
    /// <summary>All that is drawn, at rest.</summary>
    public SKRect Bounds { get; } = pieces.Select(p => p.Bounds).Aggregate(SKRect.Union);
    public bool IsPortrait { get; private init; }
    public bool HasLongSkirt { get; private init; }
    public float ToolArm { get; private init; }
    /// <summary>The point of the drawing that stands on the ground; of a portrait the middle of its lower edge.</summary>
    public Vector2 Feet => IsPortrait ? new Vector2(Size.X / 2, Size.Y) : new Vector2(80, 226);

    public static FigureArt Of(Person person, FigureKind kind)
    {
        lock (known)
        {
            if (known.TryGetValue((person.Name, kind), out var held) && held.TryGetTarget(out var art)) return art;
            var (size, bones, pieces) = FigureReader.Read(People.Compose(person, kind));
            art = new FigureArt(size, bones, pieces) { IsPortrait = kind == FigureKind.Portrait, HasLongSkirt = person.HasLongSkirt, ToolArm = person.ToolArm };
            known[(person.Name, kind)] = new WeakReference<FigureArt>(art);
            if (art.IsPortrait) return art;
            kept.Add(art);
            if (kept.Count == 1) ReadOthers();
            return art;
        }
    }

    /// <summary>Where one small figure is, others follow: they are read beside the main thread before they are needed.</summary>
    static void ReadOthers()
    {
        var everybody = People.All.ToArray();
        Task.Run(() =>
        {
            foreach (var person in everybody)
                foreach (var kind in (FigureKind[])[FigureKind.MapFront, FigureKind.MapRear]) Of(person, kind);
        });
    }

    public static void Forget()
    {
        lock (known)
        {
            known.Clear();
            kept.Clear();
        }
    }

    public Sprite Frame(FigureMotion motion, int frame, string face)
    {
        if (frames.TryGetValue((motion.Name, frame, face), out var sprite)) return sprite;
        return frames[(motion.Name, frame, face)] =
            new Sprite($"{motion.Name} {frame} {face}", new FigureFrame(this, motion, motion.Length * frame / motion.Frames, face));
    }

    /// <summary>All pieces as pixels, for a size of so many pixels a unit or a little more.</summary>
    public FigureSheet At(float scale)
    {
        var sheet = SheetFor(scale);
        // Another size does until this one is there.
        return !Renderer.IsLive || sheet.HasPixels ? sheet : sheets.Values.Where(s => s.HasPixels).MaxBy(s => s.Scale) ?? sheet;
    }

    FigureSheet SheetFor(float scale)
    {
        // Whoever is seen from nearer is a little soft: all of her would be 80 MB.
        var step = (int)MathF.Ceiling(MathF.Log2(Math.Clamp(scale, 0.05f, 2.8f)) * 4 - 0.01f);
        return sheets.TryGetValue(step, out var sheet) ? sheet : sheets[step] = new FigureSheet(this, MathF.Pow(2, step / 4f));
    }

    /// <summary>Some size is there.</summary>
    public bool CanBeSeen => sheets.Values.Any(sheet => sheet.HasPixels);

    /// <summary>A small size in which somebody still looks like herself. It is there first, and stays: whoever comes back is seen at once.</summary>
    public FigureSheet StandIn => SheetFor(0.5f);

    /// <summary>Whether the pixels of this size are there. In a window they are made beside the frames.</summary>
    public bool IsReady(float scale)
    {
        var sheet = SheetFor(scale);
        if (!Renderer.IsLive || sheet.HasPixels) return true;
        if (!StandIn.HasPixels) StandIn.MakeBeside();
        return !sheet.MakeBeside();
    }
}

/// <summary>The pieces of a figure side by side in one picture, so that a whole figure is drawn in one go.</summary>
sealed class FigureSheet : Artwork
{
    /// <summary>Whoever comes back is found here with the pixels.</summary>
    readonly FigureArt figure;

    public float Scale { get; }
    /// <summary>Where each piece lies in the picture.</summary>
    public SKRect[] Places { get; }
    /// <summary>Where the upper left corner of that place lies in the figure.</summary>
    public Vector2[] Corners { get; }

    public FigureSheet(FigureArt figure, float scale)
    {
        (this.figure, Scale) = (figure, scale);
        var pieces = figure.Pieces;
        Places = new SKRect[pieces.Length];
        Corners = new Vector2[pieces.Length];
        var width = (int)Math.Max(64, pieces.Max(p => p.Bounds.Width) * scale + 4) * 2;
        float x = 0, y = 0, row = 0;
        foreach (var i in Enumerable.Range(0, pieces.Length).OrderByDescending(i => pieces[i].Bounds.Height))
        {
            // An empty pixel around each, so that nothing of a neighbour is seen at the edges.
            var bounds = pieces[i].Bounds;
            var (left, top) = (MathF.Floor(bounds.Left * scale) - 1, MathF.Floor(bounds.Top * scale) - 1);
            var (w, h) = (MathF.Ceiling(bounds.Right * scale) + 1 - left, MathF.Ceiling(bounds.Bottom * scale) + 1 - top);
            if (x + w > width) (x, y, row) = (0, y + row, 0);
            Places[i] = SKRect.Create(x, y, w, h);
            Corners[i] = new Vector2(left, top) / scale;
            (x, row) = (x + w, Math.Max(row, h));
        }
        Size = new Vector2(width, y + row);
    }

    public SKImage Image => Get((int)Size.X, (int)Size.Y, Look.Plain);
    public bool HasPixels => Nearest(Size.X) != null;
    /// <summary>False when that has failed.</summary>
    public bool MakeBeside() => new MissingPixels(this, (int)Size.X, (int)Size.Y, Look.Plain).MakeBeside();

    internal override bool CanBeSpared => figure.StandIn != this;

    internal override void Paint(SKCanvas canvas)
    {
        for (var i = 0; i < Places.Length; i++)
        {
            canvas.Save();
            canvas.ClipRect(Places[i]);
            canvas.Translate(Places[i].Left - Corners[i].X * Scale, Places[i].Top - Corners[i].Y * Scale);
            canvas.Scale(Scale);
            canvas.DrawPicture(figure.Pieces[i].Picture);
            canvas.Restore();
        }
    }
}
