namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// Shows a person. In the interface the figure stands in its rectangle, as large as fits; on the map its feet are at the object's
/// place. It breathes, blinks, and walks when told to.
/// </summary>
public sealed class Figure : Graphic
{
    /// <summary>Poses a second while it only stands: enough for breathing, cheap enough for a shop full of people.</summary>
    const float IdlePoses = 15;
    const float Breath = 3.5f, BlinkTime = 0.12f;

    /// <summary>On the map: the drawing's point between the feet, and world units for one of its units.</summary>
    static readonly Vector2 feet = new(80, 226);
    public static float MapScale { get; set; } = 0.5f / 90.51f;

    [Authored] string person = "";
    [Authored] FigureKind kind;
    [Authored] string face = "Idle";
    [Authored] bool mirrored;
    FigureModel? model;
    Pose? pose;
    float walk = -1, posed = -1, nextBlink;
    double phase;
    bool isBlinking;

    public string Person { get => person; set => Set(ref person, value); }
    public FigureKind Kind { get => kind; set => Set(ref kind, value); }
    /// <summary>Idle, Happy, Worried, Surprised, Blush, Annoyed.</summary>
    public string Face { get => face; set => Set(ref face, value); }
    /// <summary>Looks to the left.</summary>
    public bool Mirrored { get => mirrored; set => Set(ref mirrored, value); }
    /// <summary>Steps a second; 0 stands still.</summary>
    public float Walking { get; set; }
    /// <summary>No breathing and no blinking, for pictures.</summary>
    public bool Still { get; set; }

    /// <summary>After the bones moved, before they are drawn: a last hand on the pose.</summary>
    public event Action<Pose>? Posing;

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        model = null;
        Changed();
    }

    public FigureModel? Model
    {
        get
        {
            if (model != null || person.Length == 0 || !People.Exists(person)) return model;
            model = People.Get(person, kind);
            pose = new Pose(model);
            Bend(0);
            return model;
        }
    }

    /// <summary>A bone's pivot in this object's own space, y up.</summary>
    public Vector2? PlaceOf(string bone)
    {
        if (Model == null || model!.BoneIndex(bone) is not (>= 0 and var index)) return null;
        var at = Vector2.Transform(pose!.PlaceOf(index), ToSpace());
        return Transform is RectTransform rect ? new Vector2(rect.Min.X + at.X, rect.Max.Y - at.Y) : new Vector2(at.X, -at.Y);
    }

    protected override void WhenEnabled()
    {
        phase = Object.Id * 0.618 % 1 * Breath;
        nextBlink = (float)(3 + phase);
    }

    protected override void EachFrame()
    {
        if (Still || Model == null) return;
        phase += FrameTime.Delta;
        var time = Walking > 0 ? (float)phase : MathF.Floor((float)phase * IdlePoses) / IdlePoses;
        if (time == posed && Walking == walk) return;
        (posed, walk) = (time, Walking);
        Blink(time);
        Bend(time);
        Changed();
    }

    void Blink(float time)
    {
        isBlinking = face != "Happy" && time >= nextBlink && time < nextBlink + BlinkTime;
        if (time >= nextBlink + BlinkTime) nextBlink = time + 3 + (float)(Object.Id * 0.37 + time) % 3;
    }

    void Bend(float time)
    {
        if (kind == FigureKind.Portrait) Breathe(time);
        else Step(time);
        Posing?.Invoke(pose!);
        pose!.Update();
    }

    void Breathe(float time)
    {
        var breath = Still ? 0 : MathF.Sin(time / Breath * MathF.Tau);
        var sway = Still ? 0 : MathF.Sin(time / 5.3f * MathF.Tau);
        pose!.Move("chest", 0, -1 - breath);
        pose.Turn("head", sway * 1.2f);
        pose.Turn("hair-back", sway * -1.6f);
        pose.Turn("hair-front", sway * -0.6f);
        pose.Turn("armL", breath * 0.8f);
        pose.Turn("armR", breath * -0.8f);
    }

    void Step(float time)
    {
        var swing = Walking > 0 ? MathF.Sin(time * Walking * MathF.PI) : 0;
        var bob = Walking > 0 ? MathF.Abs(MathF.Cos(time * Walking * MathF.PI)) : 0;
        pose!.Turn("legL", 16 * swing);
        pose.Turn("legR", -16 * swing);
        pose.Turn("armL", -18 * swing);
        pose.Turn("armR", 18 * swing);
        pose.Move("chest", 0, -bob);
        pose.Turn("head", 2 * swing);
        pose.Turn("hair-back", -4 * swing);
    }

    /// <summary>From the drawing to this object's drawing space.</summary>
    Matrix3x2 ToSpace()
    {
        var size = model!.Size;
        var mirror = mirrored ? Matrix3x2.CreateScale(-1, 1, size / 2) : Matrix3x2.Identity;
        if (Transform is RectTransform rect)
        {
            var scale = Math.Min(rect.Size.X / size.X, rect.Size.Y / size.Y);
            return mirror * Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation((rect.Size.X - size.X * scale) / 2, rect.Size.Y - size.Y * scale);
        }
        return mirror * Matrix3x2.CreateTranslation(-feet) * Matrix3x2.CreateScale(MapScale * People.HeightOf(person));
    }

    protected internal override void Draw(Painter painter)
    {
        if (Model is not { } shown) return;
        var space = ToSpace();
        var scale = MathF.Sqrt(MathF.Abs(space.GetDeterminant()));
        var pictures = shown.At(painter.PixelScale * scale);
        var now = isBlinking ? "Blink" : face;
        using var paint = painter.Paint(Color, Material);
        for (var i = 0; i < pictures.Length; i++)
        {
            var piece = shown.Pieces[i];
            if (pictures[i] is not { } picture || (piece.Face != null && piece.Face != now)) continue;
            var m = pose![piece.Bone] * space;
            painter.Canvas.Save();
            painter.Canvas.Concat(new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1));
            painter.Canvas.DrawImage(picture.Image, picture.Place, new SKSamplingOptions(SKFilterMode.Linear), paint);
            painter.Canvas.Restore();
        }
    }

    public override bool Hit(Vector2 local)
    {
        if (Transform is RectTransform) return base.Hit(local);
        var (width, height) = (60 * MapScale, 220 * MapScale);
        return MathF.Abs(local.X) < width / 2 && local.Y >= 0 && local.Y < height;
    }
}
