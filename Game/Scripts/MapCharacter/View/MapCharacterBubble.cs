namespace NSMapCharacter.View;

using System.Numerics;
using NSCamera;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSCraft.Save;
using NSCraft.View;

/// <summary>The speech bubble over somebody on the map: what she wants to buy, a sign, or a few words.</summary>
public sealed class MapCharacterBubble : UIView
{
    /// <summary>Seen from nearer than this, bubbles grow no more.</summary>
    const float initialOrthographicSize = 5;

    [Authored] Image image, coin;
    [Authored] Button buyButton;
    [Authored] ImageText commentText;
    [Authored] CraftedItemQualityView craftedItemQualityView;
    /// <summary>She can be pressed herself as long as her bubble can.</summary>
    [Authored] internal Figure? Speaker;
    [Authored] SpeechTail[] tail;
    Vector3 initialScale;

    public Action? tapAction;

    static readonly List<MapCharacterBubble> shown = [];
    internal static IReadOnlyList<MapCharacterBubble> Shown => shown;

    protected override void WhenEnabled() => shown.Add(this);
    protected override void WhenDisabled() => shown.Remove(this);

    internal bool IsSpeaking => buyButton.Object.ActiveSelf || commentText.Object.ActiveSelf;

    /// <summary>How far it was moved from its owner's head, in world units.</summary>
    internal Vector2 Aside
    {
        get => aside;
        set
        {
            Transform.LocalPosition += new Vector3(value - aside, 0);
            aside = value;
            PointAtOwner();
        }
    }
    Vector2 aside;

    /// <summary>How far the bubble reaches from its tip, in world units.</summary>
    internal (float Left, float Right, float Height) Reach
    {
        get
        {
            var rect = buyButton.Object.ActiveSelf ? buyButton.Rect : commentText.Rect;
            var size = rect.Size * Transform.LocalScale.X;
            return (size.X * rect.Pivot.X, size.X * (1 - rect.Pivot.X), size.Y);
        }
    }

    protected override void WhenCreated()
    {
        initialScale = Transform.LocalScale;
        CameraController.Instance.Attach(this);
        OnOrthographicSizeChanged(CameraController.Instance.MainCamera.Size);
    }

    [ObserverMethod]
    void OnOrthographicSizeChanged(float size)
    {
        var ratio = size / initialOrthographicSize;
        if (ratio < 1) Transform.LocalScale = initialScale * ratio;
        PointAtOwner();
    }

    void PointAtOwner()
    {
        foreach (var each in tail) each.Tip = new Vector2(-aside.X, aside.Y) / Transform.LocalScale.X;
    }

    internal bool CanBePressed => buyButton.CanPress && Receivers.IsOpen(Receivers.MapUi);
    internal void Press(PointerEvent e) => ((IPointerClick)buyButton).PointerClicked(e);

    public void SetupTapAction(Action action) => tapAction = action;
    void OnTap() => tapAction?.Invoke();

    public void SetupAlertIcon(string iconId)
    {
        craftedItemQualityView.Hide();
        image.Enabled = true;
        image.LoadSprite(iconId);
    }

    public void SetupCraftedItem(CraftedItem item)
    {
        image.Enabled = false;
        craftedItemQualityView.Show();
        craftedItemQualityView.Setup(item);
    }

    public void ShowBuyButton()
    {
        HideAllBubbles();
        SetPressable(true);
    }

    public void ShowCommentBubble(string textKey)
    {
        HideAllBubbles();
        commentText.SetupLocalizedText(textKey);
    }

    public void HideAllBubbles()
    {
        SetPressable(false);
        commentText.Hide();
    }

    void SetPressable(bool isPressable)
    {
        buyButton.Object.SetActive(isPressable);
        if (Speaker != null) Speaker.CatchesPointer = isPressable;
    }

    /// <summary>Not everybody comes to buy.</summary>
    public void HideCoin() => coin.Object.SetActive(false);

    public Button GetBuyButton() => buyButton;
}
