namespace NSCopperKettle.View;

using System.Numerics;

// Which part of the figure fills the icon.
public sealed partial class CharacterHeadIcon
{
    /// <summary>Each pass measures the figure anew and corrects the last one.</summary>
    const int FramingPasses = 3;

    /// <summary>A portrait ends at the waist: somebody is so many times as high.</summary>
    const float WholeBody = 1.8f;

    // For the frame that finds itself: around this bone, in parts of her height.
    [Authored] string headBoneName = "head";
    [Authored] float fallbackFrameSize = 0.22f, fallbackHeadLift = 0.06f;

    int framingPassesLeft;
    Vector2 frameCenter, frameSize;

    /// <summary>In the figure's units. Without a width it frames the head by itself.</summary>
    public void SetFrame(Vector2 center, Vector2 size)
    {
        if (size.Y <= 0) size.Y = size.X;
        if (Vector2.DistanceSquared(center, frameCenter) < 9.99999944e-11f && Vector2.DistanceSquared(size, frameSize) < 9.99999944e-11f) return;
        (frameCenter, frameSize) = (center, size);
        Reframe();
    }

    public void SetFrame(Vector2 center, float size) => SetFrame(center, new Vector2(size));
    public void Reframe() => framingPassesLeft = FramingPasses;

    void Frame()
    {
        var room = viewport.Size;
        if (skeletonGraphic == null || room.X <= 0 || room.Y <= 0 || FrameNow() is not var (center, size)) return;
        var seen = Vector2.Abs(ToViewport(center + size / 2) - ToViewport(center - size / 2));
        if (seen.X > float.Epsilon && seen.Y > float.Epsilon) spawnedRoot!.LocalScale *= Math.Min(room.X / seen.X, room.Y / seen.Y);
        var away = (viewport.Min + viewport.Max) / 2 - ToViewport(center);
        spawnedRoot!.LocalPosition += new Vector3(away, 0);
    }

    (Vector2 Center, Vector2 Size)? FrameNow()
    {
        if (frameSize.X > 0) return (frameCenter, frameSize);
        if (skeletonGraphic is not { } figure || (figure.FindBone(headBoneName) ?? figure.RootBone) is not { } bone) return null;
        var height = figure.DataHeight > 0 ? figure.DataHeight * Figure.AssetScale : 1;
        if (figure.Kind == FigureKind.Portrait) height *= WholeBody;
        return (bone.Position + new Vector2(0, height * fallbackHeadLift), new Vector2(height * fallbackFrameSize));
    }

    /// <summary>From the figure's units to the viewport's.</summary>
    Vector2 ToViewport(Vector2 point)
    {
        var figure = skeletonGraphic!;
        return viewport.FromScreen(figure.Transform.ToScreen(point * figure.MeshScale + figure.MeshOffset));
    }
}
