namespace NSGacha.View;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// The sparkles that a heroine turns to. They are born where she was, drift off and circle into the orb. A graphics card gets
/// them in one go, as small squares that the shader lights up; in memory all of one colour are one shape.
/// </summary>
public sealed class GachaDustMotes : Graphic
{
    const int MotesPerCell = 7, MostMotes = 16_000;
    /// <summary>To see where she is, few pixels will do.</summary>
    const int ShapeWidth = 240, ShapeHeight = 135;
    const float StarShare = 0.22f, Rise = 130, Turns = 0.55f;

    readonly record struct Mote(Vector2 From, float Birth, float Chance);

    static readonly Color[] colors = [Color.White, new(1, 0.9f, 0.66f), new(0.78f, 0.68f, 1), new(0.5f, 0.64f, 0.98f), new(0.95f, 0.62f, 0.8f)];
    static readonly (int X, int Y)[] square = [(0, 0), (1, 0), (1, 1), (0, 1)];
    static readonly int[] halves = [0, 1, 2, 2, 3, 0];
    static readonly Vector2[] star = Corners(0.24f), dot = Corners(1);

    /// <summary>By colour; the white ones are stars.</summary>
    readonly List<Mote>[] motes = [.. colors.Select(_ => new List<Mote>())];
    Vector2 focus;
    float ragged, flight, whole, progress = 1;

    static Vector2[] Corners(float between) =>
        [.. Enumerable.Range(0, 8).Select(i => new Vector2(MathF.Cos(i * MathF.PI / 4), MathF.Sin(i * MathF.PI / 4)) * (i % 2 == 0 ? 1 : between))];

    /// <param name="low">The corners of her picture on the canvas.</param>
    public void Scatter(Figure girl, Vector2 low, Vector2 high, Transform orb, Material dust)
    {
        foreach (var same in motes) same.Clear();
        var at = Transform.ToLocal(orb.Position);
        focus = new Vector2(at.X, at.Y);
        ragged = dust.GetFloat("_Ragged");
        flight = dust.GetFloat("_Scatter") + dust.GetFloat("_Spread") + dust.GetFloat("_Linger");
        whole = ragged + 1 + flight;
        using var shape = new OffscreenTarget("GachaDustSnapshot", ShapeWidth, ShapeHeight);
        shape.TakeObject(girl.Object);
        var opacity = shape.ReadOpacity();
        // Its own dice: how sparks fly must not change what the game draws next.
        var (dice, cell) = (new Random(7), Material!.GetFloat("_Cell"));
        for (var left = Math.Min(MostMotes, (high.X - low.X) * (high.Y - low.Y) / (cell * cell) * MotesPerCell); left > 0; left--)
        {
            var part = new Vector2(dice.NextSingle(), dice.NextSingle());
            var place = low + part * (high - low);
            var color = dice.NextSingle() < StarShare ? 0 : dice.Next(1, colors.Length);
            var mote = new Mote(place - focus, part.Y + dice.NextSingle() * ragged, dice.NextSingle());
            if (opacity(place / Rect.Size + new Vector2(0.5f)) > 0.5f) motes[color].Add(mote);
        }
    }

    /// <summary>0 when she is still whole, 1 when even the dust is gone.</summary>
    public void Show(float progress)
    {
        this.progress = progress;
        Material!.Set("_Progress", progress);
        Object.SetActive(progress < 1);
        Changed();
    }

    public override bool Hit(Vector2 local) => false;

    protected override void Draw(Painter painter)
    {
        if (Material!.Shader is { IsDrawnInMemory: false }) DrawLights(painter, Material);
        else painter.DrawShaded(Material, Color, painter.Size, DrawShapes);
    }

    /// <summary>Those that fly now, with their places and sizes.</summary>
    IEnumerable<(Mote Mote, Vector2 At, float Size)> Flying(int color, Vector2 canvas)
    {
        var middle = canvas / 2 + focus * new Vector2(1, -1);
        foreach (var mote in motes[color])
        {
            var life = (progress * whole - mote.Birth) / flight;
            if (life is <= 0 or >= 1) continue;
            var size = (color == 0 ? 13 : 6) * (0.6f + mote.Chance * 0.8f) * Math.Min(1, life * 18) * Math.Min(1, (1 - life) * 4);
            yield return (mote, PlaceOf(mote, life) + middle, size);
        }
    }

    void DrawLights(Painter painter, Material material)
    {
        var (corners, squares, tints, order) = (new List<SKPoint>(), new List<SKPoint>(), new List<SKColor>(), new List<ushort>());
        for (var i = 0; i < colors.Length; i++)
            foreach (var (mote, at, size) in Flying(i, painter.Size))
            {
                var first = corners.Count;
                // Its own light reaches beyond it. Which one it is stands in the even numbers: see the shader.
                var (reach, number) = (size * (i == 0 ? 1.5f : 2.5f), 2 * MathF.Floor(mote.Chance * 64));
                foreach (var (x, y) in square)
                {
                    corners.Add(new SKPoint(at.X + (2 * x - 1) * reach, at.Y + (2 * y - 1) * reach));
                    squares.Add(new SKPoint(number + x, (i == 0 ? 2 : 0) + y));
                    tints.Add(colors[i]);
                }
                foreach (var corner in halves) order.Add((ushort)(first + corner));
            }
        if (order.Count > 0) painter.DrawTriangles(material, Color, [.. corners], [.. squares], [.. tints], [.. order]);
    }

    void DrawShapes(Painter painter)
    {
        for (var i = 0; i < colors.Length; i++)
        {
            using var path = new SKPathBuilder();
            foreach (var (_, at, size) in Flying(i, painter.Size)) Add(path, at, i == 0 ? star : dot, size);
            using var shape = path.Detach();
            using var paint = painter.TextPaint(colors[i]);
            painter.Canvas.DrawPath(shape, paint);
        }
    }

    /// <summary>Seen from the orb.</summary>
    static Vector2 PlaceOf(in Mote mote, float life)
    {
        var inwards = life * life * (3 - 2 * life);
        var (sin, cos) = MathF.SinCos(Turns * (1 + mote.Chance) * inwards * MathF.Tau);
        var way = mote.From + new Vector2((mote.Chance - 0.5f) * Rise, Rise * mote.Chance) * life;
        return new Vector2(way.X * cos - way.Y * sin, -way.X * sin - way.Y * cos) * (1 - MathF.Pow(inwards, 1.6f));
    }

    static void Add(SKPathBuilder path, Vector2 at, Vector2[] corners, float size)
    {
        for (var i = 0; i < corners.Length; i++)
        {
            var corner = at + corners[i] * size;
            if (i == 0) path.MoveTo(corner.X, corner.Y);
            else path.LineTo(corner.X, corner.Y);
        }
        path.Close();
    }
}
