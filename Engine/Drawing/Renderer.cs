namespace Hollix;

using SkiaSharp;

/// <summary>Draws what is seen: whole pictures of the screen, changes of one, and parts without others.</summary>
public static class Renderer
{
    static DrawList once = new();
    static ScreenPicture whole = new();
    static Camera? lastCamera;
    static float lastRatio;
    static bool isZooming;

    /// <summary>What is seen where there is nothing, not even a map.</summary>
    public static Color Ground { get; set; } = Color.Black;
    /// <summary>Counts the pictures of the screen.</summary>
    internal static long Frame { get; private set; }
    /// <summary>The graphics card that draws; none when everything is drawn in memory.</summary>
    internal static GRRecordingContext? Card { get; private set; }
    /// <summary>A graphics card draws, as the first picture tells. Without one, other ways than shaders are a hundred times as quick.</summary>
    public static bool HasCard => Card != null;

    /// <summary>
    /// No frame waits for what takes long: it is painted beside the main thread and seen some frames later. So it is in a window;
    /// whoever looks at single pictures wants all of each.
    /// </summary>
    public static bool IsLive { get; set; }
    /// <summary>Whole screens are painted beside the main thread, too. With a graphics card they can't be: what it holds is drawn only on its own thread.</summary>
    public static bool PaintsBeside => IsLive && !HasCard;
    /// <summary>Something that belongs on the screen isn't seen yet.</summary>
    public static bool IsPaintingBeside => MissingPixels.AreUnderway;
    /// <summary>A scene has come up whose ground is still being painted.</summary>
    internal static bool LacksGround => whole.LacksGround;

    /// <summary>Everything, onto whatever the canvas shows.</summary>
    public static void Draw(SKCanvas canvas) => Draw(canvas, whole, all: true);

    /// <summary>What changed since the same picture was drawn onto the same pixels. The drawn parts are the answer.</summary>
    public static IReadOnlyList<SKRectI> Draw(SKCanvas canvas, ScreenPicture picture) => Draw(canvas, picture, all: false);

    static IReadOnlyList<SKRectI> Draw(SKCanvas canvas, ScreenPicture picture, bool all)
    {
        Frame++;
        Card = canvas.Context;
        var ratio = Camera.Main?.PixelRatio ?? 0;
        isZooming = Camera.Main == lastCamera && ratio != lastRatio;
        (lastCamera, lastRatio) = (Camera.Main, ratio);
        var drawn = picture.Draw(canvas, isZooming, all);
        SpriteMemory.Tidy();
        if (picture.NeedsRedraw) Engine.Touch();
        return drawn;
    }

    /// <summary>The screen as it would be without some objects and all below them.</summary>
    internal static void Draw(SKCanvas canvas, ReadOnlySpan<SceneObject> without)
    {
        once.Fill(isZooming, without);
        var missing = new HashSet<MissingPixels>();
        Paint(missing);
        if (missing.Count == 0) return;
        MissingPixels.Make(missing);
        Paint(null);

        void Paint(HashSet<MissingPixels>? missing)
        {
            canvas.Clear(Camera.Main?.Background ?? Ground);
            once.Draw(new Painter(canvas) { Missing = missing });
        }
    }

    /// <summary>What an object and all below it looks like, in pixels of the screen; also when it has just been hidden.</summary>
    /// <param name="hidesAll">Nothing else can be seen while it is there.</param>
    internal static SKPicture Picture(SceneObject at, out bool hidesAll, params ReadOnlySpan<SceneObject> without)
    {
        using var recorder = new SKPictureRecorder();
        once.Fill([at], without);
        hidesAll = once.FirstSeen(SKRectI.Create(Screen.Width, Screen.Height), -1) >= 0;
        once.Draw(new Painter(recorder.BeginRecording(once.Reach)) { Missing = Unseen });
        return recorder.EndRecording();
    }

    /// <summary>What goes or is blurred at once needs no picture that wasn't seen yet.</summary>
    static HashSet<MissingPixels>? Unseen => IsLive ? [] : null;

    /// <summary>The first steps of a list, or all of it, for another thread to paint.</summary>
    internal static SKPicture Record(DrawList steps, int count, Color background, HashSet<MissingPixels>? missing = null)
    {
        using var recorder = new SKPictureRecorder();
        var screen = SKRectI.Create(Screen.Width, Screen.Height);
        var canvas = recorder.BeginRecording(screen);
        canvas.Clear(background);
        steps.Draw(new Painter(canvas) { Missing = missing }, [screen], 0, count);
        return recorder.EndRecording();
    }

    /// <summary>The screen as it is now, without some objects and all below them.</summary>
    internal static SKPicture Picture(ReadOnlySpan<SceneObject> without)
    {
        once.Fill(isZooming, without);
        return Record(once, once.Steps.Length, Camera.Main?.Background ?? Ground, Unseen);
    }

    /// <summary>They remember what they drew.</summary>
    internal static void Reset() => (once, whole, lastCamera, Card, IsLive) = (new DrawList(), new ScreenPicture(), null, null, false);
}
