namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// Small things that fly off and vanish: sparks, hearts, coins. All at once (<see cref="Burst"/>), in a stream
/// (<see cref="Rate"/>), or both. They are drawn as a sprite or, without one, as a streak along their way.
/// </summary>
public sealed class Particles : Graphic
{
    struct Bit
    {
        public Vector2 At, Speed;
        public float Age, Life, Angle, Spin;
    }

    public int Burst = 12;
    /// <summary>A second, as long as it plays.</summary>
    public float Rate;
    /// <summary>Seconds that it plays; endless ones start again.</summary>
    public float Duration = 1;
    public bool Endless, PlayAtOnce;
    /// <summary>Flies on while the game's time stands.</summary>
    public bool RealTime;
    /// <summary>Least and most; each draws its own.</summary>
    public Vector2 Life = new(0.5f, 0.8f), Speed = new(120, 240), Spin;
    /// <summary>Degrees from the right, counter-clockwise, and how far to both sides of it.</summary>
    public float Direction = 90, Spread = 180;
    /// <summary>Evenly spread instead of by chance.</summary>
    public bool Even;
    /// <summary>Distance from the middle at the start.</summary>
    public float Radius;
    public float Gravity, Drag;
    /// <summary>How large they are at the start and at the end of a life.</summary>
    public Vector2 Grain = new(12, 4);
    /// <summary>Length of a streak, in grains.</summary>
    public float Stretch = 1;
    public Sprite? Sprite;
    /// <summary>What the colour becomes over a life.</summary>
    public Color EndColor = new(1, 1, 1, 0);
    /// <summary>They stay where they are when the object moves on, as a trail does.</summary>
    public bool Trail;

    // A random source of its own: an effect must not change the numbers that the game's rules draw.
    readonly Random dice = new(7);
    readonly List<Bit> bits = [];
    double playedFor;
    float owed;
    Vector2 lastPlace;

    public Particles() => CatchesPointer = false;

    public bool IsEmitting { get; private set; }
    public bool IsSeen => IsEmitting || bits.Count > 0;
    /// <summary>How many are in the air.</summary>
    public int Count => bits.Count;

    public void Play()
    {
        (IsEmitting, playedFor, owed) = (true, 0, 0);
        lastPlace = Place;
        for (var i = 0; i < Burst; i++) Emit(Even ? (float)i / Burst : dice.NextSingle());
        Changed();
    }

    /// <summary>Those in the air live on to their end.</summary>
    public void Stop() => IsEmitting = false;

    public void Clear()
    {
        Stop();
        bits.Clear();
        Changed();
    }

    Vector2 Place => Transform.LocalToRoot.Translation is var at ? new Vector2(at.X, at.Y) : default;

    void Emit(float part)
    {
        var angle = (Direction + (part * 2 - 1) * Spread) * MathF.PI / 180;
        var way = new Vector2(MathF.Cos(angle), MathF.Sin(angle));
        bits.Add(new Bit { At = way * Radius, Speed = way * Draw(Speed), Life = Math.Max(0.01f, Draw(Life)), Angle = angle, Spin = Draw(Spin) * MathF.PI / 180 });
    }

    float Draw(Vector2 range) => range.X + (range.Y - range.X) * dice.NextSingle();

    protected override void WhenEnabled()
    {
        if (PlayAtOnce) Play();
    }

    protected override void WhenDisabled() => Clear();

    protected override void EachFrame()
    {
        if (!IsSeen) return;
        var time = RealTime ? FrameTime.UnscaledDelta : FrameTime.Delta;
        var moved = Trail ? Place - lastPlace : Vector2.Zero;
        lastPlace = Place;
        for (var i = bits.Count - 1; i >= 0; i--)
        {
            var bit = bits[i];
            bit.Age += time;
            if (bit.Age >= bit.Life)
            {
                bits.RemoveAt(i);
                continue;
            }
            bit.Speed = (bit.Speed - new Vector2(0, Gravity * time)) * Math.Max(0, 1 - Drag * time);
            bit.At += bit.Speed * time - moved;
            bit.Angle += bit.Spin * time;
            bits[i] = bit;
        }
        if (IsEmitting) EmitStream(time);
        Changed();
    }

    void EmitStream(float time)
    {
        playedFor += time;
        for (owed += Rate * time; owed >= 1; owed--) Emit(dice.NextSingle());
        if (playedFor < Duration) return;
        if (Endless) Play();
        else Stop();
    }

    public override bool Hit(Vector2 local) => false;

    /// <summary>Where they come from, in the drawing space.</summary>
    Vector2 Middle => Transform is RectTransform rect ? rect.Size * new Vector2(rect.Pivot.X, 1 - rect.Pivot.Y) : Vector2.Zero;

    protected internal override SKRect? DrawnArea(Vector2 size)
    {
        if (bits.Count == 0) return SKRect.Empty;
        var (middle, grain) = (Middle, Math.Max(Grain.X, Grain.Y) * Math.Max(1, Stretch));
        var area = new SKRect(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        foreach (var bit in bits)
        {
            var at = middle + new Vector2(bit.At.X, -bit.At.Y);
            area = new SKRect(Math.Min(area.Left, at.X), Math.Min(area.Top, at.Y), Math.Max(area.Right, at.X), Math.Max(area.Bottom, at.Y));
        }
        area.Inflate(grain, grain);
        return area;
    }

    protected internal override void Draw(Painter painter)
    {
        if (bits.Count == 0) return;
        var middle = Middle;
        using var streak = painter.TextPaint(Color);
        foreach (var bit in bits)
        {
            var age = bit.Age / bit.Life;
            var size = Grain.X + (Grain.Y - Grain.X) * age;
            var color = Color.Lerp(Color, EndColor * Color.WithAlpha(1), age);
            var at = middle + new Vector2(bit.At.X, -bit.At.Y);
            painter.Canvas.Save();
            painter.Canvas.Translate(at.X, at.Y);
            painter.Canvas.RotateRadians(-bit.Angle);
            if (Sprite != null)
            {
                using var paint = painter.Paint(color, Material);
                painter.DrawSprite(Sprite, SKRect.Create(-size / 2, -size / 2, size, size), paint);
            }
            else
            {
                streak.Color = painter.Faded(color);
                var length = size * Stretch;
                painter.Canvas.DrawRoundRect(SKRect.Create(-length / 2, -size / 2, length, size), size / 2, size / 2, streak);
            }
            painter.Canvas.Restore();
        }
    }
}
