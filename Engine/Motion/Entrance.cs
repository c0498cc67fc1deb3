namespace Hollix;

using System.Numerics;

/// <summary>
/// Lets its object come in and fade out. Whoever shows and hides it does so at once: what leaves is only a picture of it.
/// </summary>
public sealed class Entrance : Component
{
    /// <summary>Seen in the very first frame, so that every press is answered at once.</summary>
    const float FirstAlpha = 0.3f;

    /// <summary>Where it comes from and goes to, seen from its place.</summary>
    public Vector2 Offset;
    public float ScaleFrom = 1, ScaleTo = 1;
    /// <summary>0 is there at once.</summary>
    public float Seconds = 0.16f;
    /// <summary>0 leaves at once, or with what it hangs on.</summary>
    public float LeaveSeconds = 0.16f;
    public Ease Ease = Ease.OutCubic;

    /// <summary>How large it is once it is there.</summary>
    public float Scale
    {
        get => scale;
        set
        {
            scale = value;
            if (coming == null) Rect.LocalScale = new Vector3(value);
        }
    }

    static readonly List<SceneObject> underWay = [];
    float scale = 1;
    /// <summary>Where it belongs, and where it was put on its way there.</summary>
    Vector2 place, put;
    Tween? coming;
    long enabledAt;

    /// <summary>All that are coming in now.</summary>
    internal static IReadOnlyList<SceneObject> UnderWay => underWay;

    protected override void WhenEnabled()
    {
        var group = Object.GetOrAdd<OpacityGroup>();
        place = put = Rect.AnchoredPosition;
        Show(0);
        underWay.Add(Object);
        enabledAt = Renderer.Frame;
        coming = new Tween(this, Seconds, () => Show).Ease(Ease).Arrival().OnEnd(Arrive);
        if (Seconds == 0) BeThere();

        void Show(float part)
        {
            group.Alpha = FirstAlpha + (1 - FirstAlpha) * Math.Clamp(part, 0, 1);
            Rect.LocalScale = new Vector3(scale * (ScaleFrom + (1 - ScaleFrom) * part));
            if (Offset == default) return;
            // Others may give it a new place meanwhile.
            if (Rect.AnchoredPosition != put) place = Rect.AnchoredPosition;
            Rect.AnchoredPosition = put = place + Offset * (1 - part);
        }
    }

    /// <summary>It is there at once.</summary>
    public void Finish() => coming?.Complete();

    /// <summary>Nothing fades over it, either: it may have been there a moment ago, with other words.</summary>
    void BeThere()
    {
        Finish();
        Afterimage.Of(Object)?.Destroy();
    }

    /// <summary>What filled the screen a moment ago can still be seen.</summary>
    public static bool IsScreenLeaving => Afterimage.Shown.Any(place => place.Require<Afterimage>().FillsScreen);

    void Arrive()
    {
        coming = null;
        underWay.Remove(Object);
    }

    protected override void WhenDisabled()
    {
        // What goes before it was ever drawn leaves no picture.
        if (LeaveSeconds > 0 && Renderer.Frame > enabledAt) Leave();
        coming?.Complete();
    }

    /// <summary>What was switched off may lie further up: a window with the dimmed ground behind it.</summary>
    void Leave()
    {
        var hidden = Object;
        while (hidden is { ActiveSelf: true }) hidden = hidden.Parent;
        if (hidden?.Parent is { Active: true } stage && Afterimage.Of(hidden) == null) Afterimage.Leave(hidden, stage, this);
    }
}
