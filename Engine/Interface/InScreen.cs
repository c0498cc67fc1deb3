namespace Hollix;

using System.Numerics;

/// <summary>A window made for a wider screen is drawn smaller, so that all of it is there.</summary>
public sealed class InScreen : Component
{
    /// <summary>What a cross and a ribbon need beside and above it.</summary>
    static readonly Vector2 around = new(32, 72);

    protected override void WhenEnabled()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void WhenDisabled() => Screen.Resized -= Fit;

    void Fit()
    {
        if (Transform.Canvas is not { } canvas || Rect.Size is not { X: > 0, Y: > 0 } size) return;
        var room = (canvas.Size - around) / size;
        Require<Entrance>().Scale = Math.Min(1, Math.Min(room.X, room.Y));
    }
}
