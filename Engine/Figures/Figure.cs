namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// A person, alive: breathing, blinking, walking. As an element of the interface it is fitted into its rectangle and stands on its
/// lower edge; on the map it stands on its object's place.
/// </summary>
public sealed class Figure : Graphic
{
    /// <summary>Figure units in one unit of the drawing.</summary>
    public const float AssetScale = 0.01f;
    /// <summary>World units in one unit of a small figure's drawing: somebody is as high as a counter and a half.</summary>
    static readonly float mapScale = 0.55f * MapPlane.DrawingScale;
    /// <summary>Seconds between two poses of somebody who only stands there: less than a third of a pixel.</summary>
    const float IdleStep = 0.095f;
    /// <summary>In which one movement goes over into the next.</summary>
    const float ChangeSeconds = 0.15f;
    const string Blink = "Blink", Hold = "Hold", Carry = "Carry";
    /// <summary>What a small figure has in its arms, in units of the drawing.</summary>
    const float LoadSize = 68;
    static readonly Vector2 loadPlace = new(118, 110);

    static readonly Random dice = new();

    [Authored] string person = "";
    [Authored] FigureKind kind;
    [Authored] string face = FigureMotion.Idle.Name;
    [Authored] bool mirrored, hidesArms;
    /// <summary>The movement it begins with.</summary>
    [Authored] string plays = "";
    /// <summary>Neither breathes nor blinks: a picture.</summary>
    public bool Still;

    Person? row;
    Skeleton? skeleton;
    Spring[] springs = [];
    FigureMotion motion = FigureMotion.Idle;
    Action? completed;
    Vector2 heading, lastPlace;
    bool isLooping = true;
    float time, sinceStep, blinkIn = 3, headAngle, lastScale;
    Sprite? frame;
    FigureSnapshot? snapshot;
    int poses;
    /// <summary>How the bones were when the movement before this one ended; none once that is over.</summary>
    (float Angle, Vector2 Shift)[] before = [];

    /// <summary>The name of a row of people.json; an unknown one shows nobody.</summary>
    public string Person { get => person; set => Set(ref person, value, isOther: true); }
    /// <summary>The large portrait, or the small figure that walks.</summary>
    public FigureKind Kind { get => kind; set => Set(ref kind, value, isOther: true); }
    /// <summary>Idle, Happy, Worried, Surprised, Blush or Annoyed; the idle one when there is none of that name.</summary>
    public string Face { get => face; set => Set(ref face, value); }
    /// <summary>For a picture of the head, into which only the tip of a tool would reach.</summary>
    public bool HidesArms { get => hidesArms; set => Set(ref hidesArms, value, isOther: true); }
    public float Brightness
    {
        get => brightness;
        set
        {
            if (brightness == value) return;
            brightness = value;
            Changed();
        }
    }
    float brightness;
    /// <summary>Looks to the left instead of the right.</summary>
    public bool Mirrored { get => mirrored; set => Set(ref mirrored, value); }

    /// <summary>A small figure carries it in both arms.</summary>
    public Sprite? Load
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Play(heading == Vector2.Zero ? Standing : Walking, loop: true);
        }
    }

    string Standing => Load != null ? Hold : FigureMotion.Idle.Name;
    string Walking => Load != null ? Carry : FigureMotion.Walk.Name;

    void Set<T>(ref T field, T value, bool isOther = false)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (isOther) skeleton = null;
        (frame, poses) = (null, poses + 1);
        Changed();
    }

    /// <summary>Where it walks on the screen, y up; nothing when it stands. It goes on looking there.</summary>
    public Vector2 Heading
    {
        get => heading;
        set
        {
            if (heading == value) return;
            var isWalking = heading != Vector2.Zero;
            heading = value;
            if (value.X != 0) Mirrored = value.X < 0;
            if (kind != FigureKind.Portrait && value != Vector2.Zero) Kind = value.Y > 0 ? FigureKind.MapRear : FigureKind.MapFront;
            if (isWalking != (value != Vector2.Zero)) Play(isWalking ? Standing : Walking, loop: true);
        }
    }

    // ---- the skeleton

    public Bone? RootBone => Posable()?.Bones[0];
    public Bone? FindBone(string name) => Posable()?.Find(name);
    /// <summary>Those of the hair.</summary>
    public IReadOnlyList<Spring> Springs => Ready() == null ? [] : springs;
    /// <summary>How much of the object's own movement the hair feels; 0 for a figure in a list that scrolls.</summary>
    public Vector2 MovementInheritance = Vector2.One;
    public float RotationInheritance = 1;
    /// <summary>After the motion has set the bones, before the hair swings.</summary>
    public event Action<Figure>? Posed;

    /// <summary>In units of the drawing; times <see cref="AssetScale"/> in those of the figure.</summary>
    public float DataHeight => Ready()?.Art.Size.Y ?? 0;

    /// <summary>x, y, width and height of the figure at rest, in its own units.</summary>
    public Vector4 Bounds
    {
        get
        {
            if (Ready() is not { } body) return default;
            var all = body.Art.Bounds;
            return new Vector4(body.FromDrawing(new Vector2(all.Left, all.Bottom)), all.Width * AssetScale, all.Height * AssetScale);
        }
    }

    /// <summary>A point of the figure, times this, plus <see cref="MeshOffset"/>, is a point of the object's own space.</summary>
    public float MeshScale => Fit().Scale / AssetScale;

    public Vector2 MeshOffset
    {
        get
        {
            var feet = Fit().Feet;
            return Transform is RectTransform rect ? new Vector2(rect.Min.X + feet.X, rect.Max.Y - feet.Y) : new Vector2(feet.X, -feet.Y);
        }
    }

    Skeleton? Ready()
    {
        if (skeleton != null) return skeleton;
        row = People.Find(person);
        if (row == null) return null;
        skeleton = new Skeleton(FigureArt.Of(row, kind)) { HidesArms = hidesArms };
        before = [];
        springs = [.. skeleton.Bones.Where(b => b.Name == "hair-back").Select(b => new Spring(b))];
        Pose(0);
        return skeleton;
    }

    /// <summary>Makes the first picture of this person beside the frames: whoever is expected is there at once.</summary>
    public async Task Prepare()
    {
        if (!Renderer.IsLive || People.Find(person) is not { } row) return;
        var art = await Task.Run(() => FigureArt.Of(row, kind));
        // From now on it is kept.
        if (IsAlive && Ready() != null && !art.StandIn.HasPixels) art.StandIn.MakeBeside();
    }

    /// <summary>Small figures are shown from ready pictures, so their bones are placed only when somebody asks.</summary>
    Skeleton? Posable()
    {
        if (Ready() != null && IsSmall) Pose(0);
        return skeleton;
    }

    bool IsSmall => kind != FigureKind.Portrait && Posed == null;

    // ---- movement

    /// <summary>"Idle", "Walk", "animation" (a moment of joy), one of motions.json, or the name of a face.</summary>
    public bool HasAnimation(string name) => FigureMotion.Find(name) != null || Ready()?.Art.Faces.Contains(name) == true;

    /// <summary>Instead of what it did before. Without a loop it stands idle afterwards.</summary>
    public void Play(string name, bool loop = false, Action? whenDone = null)
    {
        if (!HasAnimation(name)) return;
        var next = FigureMotion.Find(name) ?? FigureMotion.Idle with { Face = name };
        if (next.HasFace || motion.HasFace) Face = next.FaceAt?.Invoke(0) ?? next.Face ?? FigureMotion.Idle.Name;
        // The hair swings on by itself.
        if (skeleton != null && !IsSmall)
            before = [.. skeleton.Bones.Select(bone => (bone.Angle - springs.Where(hair => hair.Bone == bone).Sum(hair => hair.Swing), bone.Shift))];
        (motion, time, isLooping, completed) = (next, 0, loop || next.Loops, whenDone);
        Changed();
    }

    /// <summary>Goes on with its movement, but with this face, which stays.</summary>
    public void GoOn(string face)
    {
        motion = motion with { Face = face, FaceAt = null };
        (Face, completed) = (face, () => Play(face, loop: true));
    }

    /// <summary>Takes the place of one like it that goes, down to the last hair.</summary>
    public void TakeOver(Figure gone)
    {
        (skeleton, springs, headAngle) = (gone.Ready(), gone.springs, gone.headAngle);
        (motion, time, isLooping, before) = (gone.motion, gone.time, gone.isLooping, gone.before);
    }

    /// <summary>Stands idle at once; nobody hears of the end.</summary>
    public void ClearAnimation() => Play(FigureMotion.Idle.Name, loop: true);

    protected override void WhenEnabled()
    {
        // Not everybody breathes in step.
        if (plays.Length > 0) Play(plays);
        if (motion == FigureMotion.Idle) time = dice.NextSingle() * motion.Length;
        blinkIn = dice.NextSingle() * 5;
        lastPlace = Place();
    }

    protected override void WhenDisabled() => snapshot = null;

    protected override void EachFrame()
    {
        if (Still || Ready() == null) return;
        StepBlink();
        sinceStep += FrameTime.Delta;
        var isQuiet = motion.Name == FigureMotion.Idle.Name && before.Length == 0 && (IsSmall || Place() == lastPlace);
        if (sinceStep <= 0 || (isQuiet && sinceStep < IdleStep)) return;
        var passed = sinceStep;
        (time, sinceStep) = (time + passed, 0);
        if (time >= motion.Length)
        {
            if (isLooping) time %= motion.Length;
            else
            {
                var done = completed;
                ClearAnimation();
                done?.Invoke();
                if (!IsAlive || Ready() == null) return;
            }
        }
        if (motion.FaceAt is { } faceAt) Face = faceAt(time);
        if (IsSmall)
        {
            if (FrameNow() != frame) Changed();
            return;
        }
        Pose(passed);
        Changed();
    }

    void StepBlink()
    {
        var before = FaceNow;
        blinkIn -= FrameTime.Delta;
        if (blinkIn < -0.12f) blinkIn = 3 + dice.NextSingle() * 3;
        if (FaceNow == before) return;
        poses++;
        Changed();
    }

    /// <summary>The drawing of closed eyes has the calm mouth: only who looks calm blinks, or sad people would smile for a moment.</summary>
    string FaceNow => Shown == FigureMotion.Idle.Name && blinkIn <= 0 && !Still ? Blink : Shown;
    string Shown => skeleton!.Art.Faces.Contains(face) ? face : FigureMotion.Idle.Name;

    Sprite FrameNow() => skeleton!.Art.Frame(motion, (int)(time / motion.Length * motion.Frames) % motion.Frames, FaceNow);

    void Pose(float seconds)
    {
        skeleton!.Rest();
        motion.Pose(skeleton, time);
        if (time >= ChangeSeconds) before = [];
        for (var i = 0; i < before.Length; i++)
        {
            var (bone, part) = (skeleton.Bones[i], Ease.InOutSine.At(time / ChangeSeconds));
            (bone.Angle, bone.Shift) = (float.Lerp(before[i].Angle, bone.Angle, part), Vector2.Lerp(before[i].Shift, bone.Shift, part));
        }
        Posed?.Invoke(this);
        skeleton.Update();
        if (seconds > 0) Swing(seconds);
        poses++;
    }

    void Swing(float seconds)
    {
        var (place, head) = (Place(), skeleton!.Find("head")?.Angle ?? 0);
        var moved = (place - lastPlace) / Math.Max(MeshScale, 0.001f) * MovementInheritance;
        if (mirrored) moved.X = -moved.X;
        var turned = (head - headAngle) * RotationInheritance;
        (lastPlace, headAngle) = (place, head);
        foreach (var spring in springs) spring.Advance(moved, turned, seconds);
    }

    Vector2 Place()
    {
        var at = Transform.LocalToRoot.Translation;
        return new Vector2(at.X, at.Y);
    }

    // ---- drawing

    /// <summary>Where the feet are in the drawing space of this object, and how large a unit of the drawing is there.</summary>
    (float Scale, Vector2 Feet) Fit()
    {
        if (Ready() is not { } body) return (1, Vector2.Zero);
        var (height, all) = (kind == FigureKind.Portrait ? 1 : row!.Height, body.Art.Size);
        if (Transform is not RectTransform rect) return (mapScale * height, Vector2.Zero);
        var scale = Math.Min(rect.Size.X / all.X, rect.Size.Y / all.Y);
        // Small people stand on the same floor as tall ones.
        return (scale * height, new Vector2(rect.Size.X / 2, rect.Size.Y - (all.Y - body.Art.Feet.Y) * scale));
    }

    /// <summary>Everything the bones can reach, in the drawing's units.</summary>
    SKRect Around(FigureArt art)
    {
        var all = art.Bounds;
        all.Inflate(40, 40);
        // A portrait ends at its lower edge however it moves.
        if (kind == FigureKind.Portrait) all.Bottom = art.Size.Y;
        return all;
    }

    protected internal override SKRect? DrawnArea(Vector2 size)
    {
        if (Ready() == null) return SKRect.Empty;
        var ((scale, feet), all) = (Fit(), Around(skeleton!.Art));
        // To both sides alike: it may be mirrored.
        var reach = Math.Max(skeleton.Art.Feet.X - all.Left, all.Right - skeleton.Art.Feet.X) * scale;
        return new SKRect(feet.X - reach, feet.Y + (all.Top - skeleton.Art.Feet.Y) * scale, feet.X + reach, feet.Y + (all.Bottom - skeleton.Art.Feet.Y) * scale);
    }

    protected internal override void Draw(Painter painter)
    {
        if (Color.A <= 0 || Ready() == null) return;
        if (Material is { Shader: not null } material && painter.Size.X > 0)
            painter.DrawShaded(material, Color, painter.Size, usual => DrawBody(usual, Color.White, null));
        else DrawBody(painter, Color, Material);
    }

    void DrawBody(Painter painter, Color color, Material? material)
    {
        // On the map its object only stands upright by and large: the last millionth of a degree would cost the sharpness.
        if (Transform is not RectTransform) painter.StandUpright(Transform.LocalToRoot.GetDeterminant());
        var (scale, feet) = Fit();
        if (IsSmall) DrawFrame(painter, scale, feet, color, material);
        else DrawBones(painter, scale, feet, color, material);
    }

    void DrawFrame(Painter painter, float scale, Vector2 feet, Color color, Material? material)
    {
        frame = FrameNow();
        var (corner, size) = (feet - frame.Anchor * scale, frame.Size * scale);
        if (mirrored) painter.Matrix = painter.Matrix.PreConcat(new SKMatrix(-1, 0, 2 * feet.X, 0, 1, 0, 0, 0, 1));
        // While the map is zoomed, no size is worth keeping.
        var isSettled = lastScale == painter.PixelScale;
        lastScale = painter.PixelScale;
        if (kind == FigureKind.MapRear) DrawLoad();
        painter.DrawSprite(frame, SKRect.Create(corner.X, corner.Y, size.X, size.Y), color, material, brightness, returns: isSettled);
        if (kind == FigureKind.MapFront) DrawLoad();

        void DrawLoad()
        {
            if (Load is not { } load) return;
            var extent = load.Size * (LoadSize / Math.Max(load.Size.X, load.Size.Y) * scale);
            var at = feet + (loadPlace - skeleton!.Art.Feet) * scale - extent / 2;
            painter.DrawSprite(load, SKRect.Create(at.X, at.Y, extent.X, extent.Y), color, material, brightness, returns: isSettled);
        }
    }

    void DrawBones(Painter painter, float scale, Vector2 feet, Color color, Material? material)
    {
        var (canvas, art) = (painter.Canvas, skeleton!.Art);
        var isReady = art.IsReady(painter.PixelScale * scale);
        if (!isReady) painter.DrawAgain();
        if (!isReady && !art.CanBeSeen) return;
        using var paint = painter.Paint(color, material, brightness);
        canvas.Save();
        canvas.Translate(feet.X, feet.Y);
        canvas.Scale(mirrored ? -scale : scale, scale);
        canvas.Translate(-art.Feet.X, -art.Feet.Y);
        var all = Around(art);
        if (FigureSnapshot.Suits(canvas))
        {
            if (!(snapshot ??= new FigureSnapshot()).Draw(canvas, all, painter.Reach, paint, isReady ? poses : -poses - 1, FaceNow, skeleton)) painter.DrawAgain();
        }
        else
        {
            canvas.ClipRect(all);
            // Pieces lie over each other: they fade as one.
            var fades = paint.Color.Alpha < 255;
            if (fades) canvas.SaveLayer(all, paint);
            skeleton.Draw(canvas, painter.PixelScale * scale, FaceNow, fades ? null : paint);
            if (fades) canvas.Restore();
        }
        canvas.Restore();
    }

    /// <summary>Only the body catches the pointer, not the empty corners.</summary>
    public override bool Hit(Vector2 local)
    {
        var (at, body) = ((local - MeshOffset) / MeshScale, Bounds);
        if (mirrored) at.X = -at.X;
        return at.X >= body.X && at.Y >= body.Y && at.X <= body.X + body.Z && at.Y <= body.Y + body.W;
    }
}
