namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>Keeps a scene drawn for 1920x1080 just large enough to fill a screen of any shape, or as large as all of it can be seen.</summary>
public sealed class CoverScreen : View
{
    [Authored] RectTransform scene;
    [Authored] bool isSeenWhole;
    /// <summary>What may be cut off all the same: the title bar of a window would leave a strip beside the scene.</summary>
    [Authored] float spare;
    /// <summary>On a narrow screen the scene becomes narrower, down to this, before anything is drawn smaller. 0 means that it keeps its shape.</summary>
    [Authored] float leastWidth;
    /// <summary>What one plays with, in the scene. On a narrow screen all of it has to stand between what lies at the left and at the right.</summary>
    [Authored] RectTransform? board;
    [Authored] Vector2 beside;
    float place, width;

    protected override void WhenCreated()
    {
        (place, width) = (board?.LocalPosition.X ?? 0, scene.Size.X);
        Fit();
    }

    protected override void WhenResized() => Fit();

    void Fit()
    {
        if (leastWidth > 0) scene.SetSize(scene.Size with { X = Math.Clamp(Rect.Size.X, leastWidth, width) });
        var (across, along) = (Rect.Size.X / scene.Size.X, Rect.Size.Y / scene.Size.Y);
        var (least, most) = (Math.Min(across, along), Math.Max(across, along));
        scene.LocalScale = new Vector3(isSeenWhole && most > least * (1 + spare) ? least : most);
        if (board != null) FitBoard(board);
    }

    /// <summary>Moved aside, and where that isn't enough drawn smaller.</summary>
    void FitBoard(RectTransform board)
    {
        var (left, right) = (Across(Rect.Min.X + beside.X), Across(Rect.Max.X - beside.Y));
        var scale = Math.Min(1, (right - left) / board.Size.X);
        board.LocalScale = new Vector3(scale);
        board.LocalPosition = board.LocalPosition with { X = Math.Max(left - board.Min.X * scale, Math.Min(place, right - board.Max.X * scale)) };

        float Across(float x) => (x - scene.LocalPosition.X) / scene.LocalScale.X;
    }
}
