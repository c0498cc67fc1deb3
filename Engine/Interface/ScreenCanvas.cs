namespace Hollix;

using System.Numerics;

/// <summary>
/// Draws the interface below its object over the whole screen. Its unit is a pixel of a 1920x1080 screen; other screens are
/// scaled by the mean of both directions, very narrow or flat ones until every window fits. For code that moves things between
/// interface and map it lies in front of the camera.
/// </summary>
public sealed class ScreenCanvas : Component
{
    /// <summary>As wide as half of such a screen is, the narrowest shape that windows are made for.</summary>
    static readonly Vector2 least = new(1380, 1080);
    static readonly Vector2 reference = new(1920, 1080);
    static readonly List<ScreenCanvas> shown = [];
    [Authored] int order;

    /// <summary>Higher ones are drawn in front and get the pointer first.</summary>
    public int Order
    {
        get => order;
        set
        {
            order = value;
            Sort();
        }
    }

    /// <summary>Those that are seen, back to front; of equal order the newer one is in front.</summary>
    internal static List<ScreenCanvas> Shown => shown;

    static void Sort()
    {
        shown.Sort((a, b) => a.order != b.order ? a.order.CompareTo(b.order) : a.Number.CompareTo(b.Number));
        Engine.Touch();
    }

    /// <summary>All of the interface that is drawn after an object and what lies in it.</summary>
    public static IEnumerable<SceneObject> InFrontOf(SceneObject at)
    {
        for (var here = at; here.Parent is { } around; here = around)
            for (var i = here.SiblingIndex + 1; i < around.Children.Count; i++) yield return around.Children[i];
        if (at.Transform.Canvas is not { } canvas) yield break;
        for (var i = shown.IndexOf(canvas) + 1; i < shown.Count; i++) yield return shown[i].Object;
    }

    /// <summary>The name of the switch that can take the pointer away from everything on this canvas.</summary>
    public string Receiver = Receivers.MainUi;

    public static float Scale => MathF.Min(
        MathF.Sqrt(Screen.Width / reference.X * (Screen.Height / reference.Y)),
        MathF.Min(Screen.Width / least.X, Screen.Height / least.Y));
    public Vector2 Size => Screen.Size / Scale;

    internal Matrix4x4 ToWorld
    {
        get
        {
            var camera = Camera.Main;
            if (camera == null) return Matrix4x4.Identity;
            var at = camera.Transform.Position;
            return Matrix4x4.CreateScale(camera.PixelRatio * Scale) * Matrix4x4.CreateTranslation(at.X, at.Y, 0);
        }
    }

    protected override void WhenCreated()
    {
        Transform.OwnCanvas = this;
        Rect.Pivot = new Vector2(0.5f);
        Rect.CanvasResized();
        Screen.Resized += Rect.CanvasResized;
    }

    protected override void WhenEnabled()
    {
        shown.Add(this);
        Sort();
    }

    protected override void WhenDisabled() => shown.Remove(this);

    protected override void WhenDestroyed() => Screen.Resized -= Rect.CanvasResized;

    /// <summary>From this canvas's space to pixels, origin lower left.</summary>
    public Vector2 ToScreen(Vector2 point) => point * Scale + Screen.Size / 2;
    public Vector2 FromScreen(Vector2 pixel) => (pixel - Screen.Size / 2) / Scale;
}
