namespace Hollix;

using System.Numerics;

/// <summary>Frames what the keyboard has reached. It lies on a canvas of its own, so no control knows of it.</summary>
sealed class FocusRing : Component
{
    static FocusRing? ring;
    RectTransform? around;

    public static void Show(RectTransform control)
    {
        if (!Sprites.Exists(Theme.Current.States.FocusFrame)) return;
        ring ??= Make();
        ring.around = control;
        ring.Object.SetActive(true);
        ring.Place();
    }

    public static void Hide() => ring?.Object.SetActive(false);

    static FocusRing Make()
    {
        var canvas = new SceneObject("Focus", rect: true);
        canvas.Add<ScreenCanvas>().Order = int.MaxValue;
        var frame = new SceneObject("ring", canvas, rect: true);
        var image = frame.Add<Image>();
        (image.Sprite, image.KeepAspect, image.CatchesPointer) = (Sprites.Find(Theme.Current.States.FocusFrame), false, false);
        Scenes.Persistent.Add(canvas);
        return frame.Add<FocusRing>();
    }

    /// <summary>When everything has found its place in this frame.</summary>
    public static void Follow()
    {
        if (ring is { IsAwake: true }) ring.Place();
    }

    void Place()
    {
        if (around is not { Object.Active: true } || Transform.Canvas is not { } canvas)
        {
            Hide();
            return;
        }
        var (low, high) = (canvas.FromScreen(around.ToScreen(around.Min)), canvas.FromScreen(around.ToScreen(around.Max)));
        Rect.SizeDelta = Vector2.Abs(high - low) + new Vector2(2 * Theme.Current.States.FocusGrow);
        Rect.AnchoredPosition = (low + high) / 2;
    }

    public static void Reset() => ring = null;
}
