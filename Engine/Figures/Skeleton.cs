namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// A part of a figure that moves as one, with what hangs on it. Places are in the figure's own units: the origin lies at the feet
/// (a portrait's lower edge, in the middle), y is up.
/// </summary>
public sealed class Bone
{
    readonly Skeleton skeleton;
    internal readonly Vector2 Pivot;
    internal Bone? Parent;
    /// <summary>From the drawing as it lies in its file to where it is now; y is down.</summary>
    internal Matrix3x2 Pose = Matrix3x2.Identity;

    internal Bone(Skeleton skeleton, BoneRest rest) => (this.skeleton, Name, Pivot) = (skeleton, rest.Name, rest.Pivot);

    public string Name { get; }
    /// <summary>Degrees away from rest, counter-clockwise. Set anew by the figure's motion before each picture.</summary>
    public float Angle { get; set; }
    /// <summary>Moved away from rest, in the figure's units.</summary>
    public Vector2 Shift { get; set; }

    public Vector2 Position => skeleton.FromDrawing(Vector2.Transform(Pivot, Pose));

    internal void Update()
    {
        var local = Angle == 0 ? Matrix3x2.Identity : Matrix3x2.CreateRotation(-Angle * MathF.PI / 180, Pivot);
        local.Translation += new Vector2(Shift.X, -Shift.Y) / Figure.AssetScale;
        Pose = Parent == null ? local : local * Parent.Pose;
    }
}

/// <summary>The bones of one person in one pose, and the drawing that hangs on them.</summary>
sealed class Skeleton
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    readonly Dictionary<string, Bone> byName = [];
    readonly Bone[] asDrawn;
    SKRect[] places = [];
    SKRotationScaleMatrix[] poses = [];

    public Skeleton(FigureArt art)
    {
        Art = art;
        asDrawn = [.. art.Bones.Select(rest => new Bone(this, rest))];
        foreach (var bone in asDrawn) byName.TryAdd(bone.Name, bone);
        for (var i = 0; i < asDrawn.Length; i++)
            if (art.Bones[i].Parent is { } parent) asDrawn[i].Parent = Find(parent);
        // What hangs on a bone is placed after it, wherever it is drawn.
        Bones = [.. asDrawn.OrderBy(Depth)];
    }

    public FigureArt Art { get; }
    public bool HidesArms { get; init; }
    public Bone[] Bones { get; }
    public Bone? Find(string name) => byName.GetValueOrDefault(name);
    public Vector2 FromDrawing(Vector2 point) => new Vector2(point.X - Art.Feet.X, Art.Feet.Y - point.Y) * Figure.AssetScale;

    static int Depth(Bone bone) => bone.Parent == null ? 0 : 1 + Depth(bone.Parent);

    public void Turn(string bone, float degrees)
    {
        if (Find(bone) is { } found) found.Angle += degrees;
    }

    /// <summary>In units of the drawing, y up.</summary>
    public void Move(string bone, float x, float y)
    {
        if (Find(bone) is { } found) found.Shift += new Vector2(x, y) * Figure.AssetScale;
    }

    public void Rest()
    {
        foreach (var bone in Bones) (bone.Angle, bone.Shift) = (0, Vector2.Zero);
    }

    public void Update()
    {
        foreach (var bone in Bones) bone.Update();
    }

    bool IsSeen(FigurePiece piece, string face) =>
        (piece.Face == null || piece.Face == face) && !(HidesArms && piece.Bone >= 0 && asDrawn[piece.Bone].Name.StartsWith("arm", StringComparison.Ordinal));

    /// <summary>Shape by shape, as sharp as can be: for a picture that is kept.</summary>
    public void DrawShapes(SKCanvas canvas, string face)
    {
        foreach (var piece in Art.Pieces)
        {
            if (!IsSeen(piece, face)) continue;
            var pose = piece.Bone < 0 ? Matrix3x2.Identity : asDrawn[piece.Bone].Pose;
            canvas.Save();
            canvas.Concat(new SKMatrix(pose.M11, pose.M21, pose.M31, pose.M12, pose.M22, pose.M32, 0, 0, 1));
            canvas.DrawPicture(piece.Picture);
            canvas.Restore();
        }
    }

    /// <summary>In one go, into a canvas whose units are those of the drawing.</summary>
    /// <param name="scale">Pixels a unit.</param>
    public void Draw(SKCanvas canvas, float scale, string face, SKPaint? paint = null)
    {
        var (sheet, pieces) = (Art.At(scale), Art.Pieces);
        var count = pieces.Count(piece => IsSeen(piece, face));
        if (places.Length != count) (places, poses) = (new SKRect[count], new SKRotationScaleMatrix[count]);
        var at = 0;
        for (var i = 0; i < pieces.Length; i++)
        {
            if (!IsSeen(pieces[i], face)) continue;
            var pose = pieces[i].Bone < 0 ? Matrix3x2.Identity : asDrawn[pieces[i].Bone].Pose;
            var corner = Vector2.Transform(sheet.Corners[i], pose);
            places[at] = sheet.Places[i];
            poses[at++] = new SKRotationScaleMatrix(pose.M11 / sheet.Scale, pose.M12 / sheet.Scale, corner.X, corner.Y);
        }
        using var plain = paint == null ? new SKPaint() : null;
        canvas.DrawAtlas(sheet.Image, places, poses, smooth, paint ?? plain);
    }
}
