namespace Hollix;

using System.Numerics;

/// <summary>How each bone is turned, in degrees, and moved, in units of the drawing.</summary>
public sealed class Pose(FigureModel model)
{
    readonly float[] angles = new float[model.Bones.Count];
    readonly Vector2[] offsets = new Vector2[model.Bones.Count];
    readonly Matrix3x2[] world = new Matrix3x2[model.Bones.Count];

    public void Turn(string bone, float degrees)
    {
        if (model.BoneIndex(bone) is >= 0 and var i) angles[i] = degrees;
    }

    public void Move(string bone, float x, float y)
    {
        if (model.BoneIndex(bone) is >= 0 and var i) offsets[i] = new Vector2(x, y);
    }

    public Matrix3x2 this[int bone] => world[bone];

    /// <summary>From each bone to the whole figure. A bone that follows another may stand before it in the list.</summary>
    public void Update()
    {
        for (var i = 0; i < world.Length; i++) world[i] = WorldOf(i);
    }

    Matrix3x2 WorldOf(int i)
    {
        var bone = model.Bones[i];
        var local = Matrix3x2.CreateRotation(angles[i] * MathF.PI / 180, bone.Pivot) * Matrix3x2.CreateTranslation(offsets[i]);
        return bone.Parent < 0 ? local : local * WorldOf(bone.Parent);
    }

    /// <summary>Where a bone's pivot is now.</summary>
    public Vector2 PlaceOf(int bone) => Vector2.Transform(model.Bones[bone].Pivot, world[bone]);
}
