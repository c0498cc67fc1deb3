namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>Gives a window all the room there is. On a screen too flat or narrow for it, it is drawn smaller rather than squeezed.</summary>
public sealed class LeastSize : View
{
    [Authored] RectTransform room;
    [Authored] Vector2 least;

    /// <summary>For a window that is arranged in another way on some screens.</summary>
    public Vector2 Least
    {
        set
        {
            least = value;
            Fit();
        }
    }

    protected override void WhenCreated() => Fit();
    protected override void WhenResized() => Fit();

    void Fit()
    {
        var scale = Math.Min(1, Math.Min(Rect.Size.X / least.X, Rect.Size.Y / least.Y));
        if (scale <= 0) return;
        room.LocalScale = new Vector3(scale);
        room.SetSize(Rect.Size / scale);
    }
}
