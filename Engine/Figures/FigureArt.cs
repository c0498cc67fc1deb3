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
    /// <summary>Being painted: somebody may appear in two sizes at once.</summary>
    readonly Dictionary<int, Task<FigureSheet>> coming = [];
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
        var step = StepOf(scale);
        if (sheets.TryGetValue(step, out var sheet)) return sheet;
        // Another size does until this one is there.
        return coming.ContainsKey(step) && sheets.Count > 0 ? sheets.MaxBy(s => s.Key).Value : Keep(step, SheetOf(step));
    }

    static int StepOf(float scale) => (int)MathF.Ceiling(MathF.Log2(Math.Clamp(scale, 0.05f, 4)) * 4 - 0.01f);
    FigureSheet SheetOf(int step) => new(Pieces, MathF.Pow(2, step / 4f));

    FigureSheet Keep(int step, FigureSheet sheet)
    {
        // While something grows, the sizes on the way are not worth keeping.
        if (sheets.Count > 3) sheets.Clear();
        return sheets[step] = sheet;
    }

    /// <summary>Some size is there.</summary>
    public bool CanBeSeen => sheets.Count > 0;

    /// <summary>Whether the pixels of this size are there. In a window they are made beside the frames.</summary>
    public bool IsReady(float scale)
    {
        var step = StepOf(scale);
        if (!Renderer.IsLive || sheets.ContainsKey(step)) return true;
        if (!coming.TryGetValue(step, out var sheet)) coming[step] = sheet = Task.Run(() => SheetOf(step));
        if (!sheet.IsCompleted) return false;
        coming.Remove(step);
        Keep(step, sheet.GetAwaiter().GetResult());
        return true;
    }
}

/// <summary>The pieces of a figure side by side in one picture, so that a whole figure is drawn in one go.</summary>
sealed class FigureSheet
{
    public float Scale { get; }
    public SKImage Image { get; }
    /// <summary>Where each piece lies in the picture.</summary>
    public SKRect[] Places { get; }
    /// <summary>Where the upper left corner of that place lies in the figure.</summary>
    public Vector2[] Corners { get; }

    public FigureSheet(FigurePiece[] pieces, float scale)
    {
        Scale = scale;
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
        Image = Pixels.Paint(width, (int)(y + row), canvas =>
        {
            for (var i = 0; i < pieces.Length; i++)
            {
                canvas.Save();
                canvas.ClipRect(Places[i]);
                canvas.Translate(Places[i].Left - Corners[i].X * scale, Places[i].Top - Corners[i].Y * scale);
                canvas.Scale(scale);
                canvas.DrawPicture(pieces[i].Picture);
                canvas.Restore();
            }
        });
    }
}
