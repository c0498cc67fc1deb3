/*
 * Builds a small object tree once, in the constructor: a root, a canvas under it, and on that
 * canvas the button and the dim overlay. Callers then move, fade, show or switch these through the
 * members here and subscribe to Button, DimButton and the drag events themselves. The overlay
 * darkens only once a page is seen, by way of a coroutine and a tween on its image. Dispose
 * destroys the root, and with it the tree.
 */
namespace Vantora.FloatingButton;

using System.Collections;
using System.Numerics;
using Hollix;
using Vantora.Pages;

/// <summary>The account button and the dimmed screen behind an open page, on a canvas above the whole game. Positions are screen pixels.</summary>
public sealed class FloatingButtonUiBuilder : IDisposable
{
    public const string OverlayRootName = "VantoraSDK_FloatingOverlay";
    public const string CanvasObjectName = "WebViewButtonCanvas";
    public const string ButtonObjectName = "WebViewButton";
    public const string DimOverlayObjectName = "WebViewDimOverlay";
    public const int CanvasSortOrder = 32765;
    /// <summary>The game's own switches don't take the pointer away from the platform's things.</summary>
    public const string Receiver = "Vantora";
    const float RaycastPadding = -50;
    const float DimOverlayAlpha = 0.3f, DimSeconds = 0.16f;

    readonly Image _dim;

    public FloatingButtonUiBuilder(SceneObject parent, float buttonWidth, float buttonHeight)
    {
        RootObject = new SceneObject(OverlayRootName, parent);
        var canvasObject = new SceneObject(CanvasObjectName, RootObject, rect: true);
        Canvas = canvasObject.Add<ScreenCanvas>();
        (Canvas.Order, Canvas.Receiver) = (CanvasSortOrder, Receiver);

        ButtonObject = new SceneObject(ButtonObjectName, canvasObject, rect: true);
        ButtonRectTransform.SizeDelta = new Vector2(buttonWidth, buttonHeight);
        Icon = ButtonObject.Add<Image>();
        // The one value goes to all four sides.
        Icon.HitPadding = new Vector4(RaycastPadding);
        Button = (Button)ButtonObject.Add(Templates.NewButton());
        EventTrigger = ButtonObject.Add<DragTrigger>();

        DimOverlayObject = new SceneObject(DimOverlayObjectName, canvasObject, rect: true);
        DimOverlayObject.Rect.Stretch();
        _dim = DimOverlayObject.Add<Image>();
        DimButton = (Button)DimOverlayObject.Add(Templates.NewButton());
        // The overlay starts switched off, so it takes no presses until SetDimOverlayVisible turns
        // it on.
        DimOverlayObject.SetActive(false);
    }

    public SceneObject RootObject { get; }
    public ScreenCanvas Canvas { get; }
    public SceneObject ButtonObject { get; }
    public RectTransform ButtonRectTransform => ButtonObject.Rect;
    public Image Icon { get; }
    public Button Button { get; }
    public DragTrigger EventTrigger { get; }
    public SceneObject DimOverlayObject { get; }
    public Button DimButton { get; }

    /// <summary>
    /// The rect's size is in canvas units, so the scale turns it into pixels: 100 units at a scale
    /// of 1.5 are 150 pixels.
    /// </summary>
    public Vector2 ButtonPixelSize => ButtonRectTransform.Size * ScreenCanvas.Scale;

    /// <summary>
    /// Reading and writing both convert between screen pixels and the canvas's own units, so a
    /// caller can add a drag's pixel offset without knowing the scale.
    /// </summary>
    public Vector2 Position
    {
        get => ButtonRectTransform.ToScreen();
        set => ButtonRectTransform.AnchoredPosition = Canvas.FromScreen(value);
    }

    /// <summary>
    /// Only the icon's colour carries the fade; its red, green and blue stay as they are.
    /// </summary>
    public float Alpha
    {
        get => Icon.Color.A;
        set => Icon.Color = Icon.Color.WithAlpha(value);
    }

    public void SetVisible(bool visible) => ButtonObject.SetActive(visible);

    /// <summary>
    /// Both switches move together: the button stops reacting and its picture stops catching the
    /// pointer.
    /// </summary>
    public void SetInteractable(bool interactable) => Button.Interactable = Icon.CatchesPointer = interactable;

    /// <summary>Without a picture the last one stays.</summary>
    public void SetIcon(Sprite? icon) => Icon.Sprite = icon ?? Icon.Sprite;

    /// <summary>
    /// True only when the fade has reached its full 0.3, so it is still false while the overlay
    /// waits for a page or is darkening.
    /// </summary>
    public bool IsDimmed => _dim.Color.A >= DimOverlayAlpha;

    /// <summary>It takes presses at once, but is only seen behind a page that is: who is known is let in without seeing one.</summary>
    public void SetDimOverlayVisible(bool visible)
    {
        DimOverlayObject.SetActive(visible);
        // An earlier fade has to end before the colour is reset, or it would go on writing its own
        // alpha over the zero.
        Tween.KillAll(_dim);
        _dim.Color = Color.Black.WithAlpha(0);
        if (visible)
            _dim.Run(DarkenBehindPage());
    }

    IEnumerator DarkenBehindPage()
    {
        // The pattern fails for a missing page as well as for one not yet seen, so the wait covers
        // both.
        yield return Wait.Until(() => Scenes.Find<PageView>() is { IsSeen: true });
        _dim.TweenAlpha(DimOverlayAlpha, DimSeconds).RealTime();
    }

    public void Dispose() => RootObject.Destroy();
}

/// <summary>Tells of drags that begin on its object.</summary>
public sealed class DragTrigger : Component, IPointerDrag
{
    public event Action<PointerEvent>? Started;
    public event Action<PointerEvent>? Moved;
    public event Action<PointerEvent>? Ended;

    void IPointerDrag.DragStarted(PointerEvent e) => Started?.Invoke(e);
    void IPointerDrag.Dragged(PointerEvent e) => Moved?.Invoke(e);
    void IPointerDrag.DragEnded(PointerEvent e) => Ended?.Invoke(e);
}
