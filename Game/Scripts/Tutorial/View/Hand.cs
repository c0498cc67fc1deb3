namespace NSTutorial.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>A hand that points at a button and takes the player's tap for it. It follows the button wherever it goes.</summary>
public abstract class Hand : UIView
{
    /// <summary>The hand comes from the other side where there is no room for it.</summary>
    const float LowestPart = 160, RightPart = 160;
    /// <summary>So far the fingertip reaches in over the edge: what is written on the button stays readable.</summary>
    const float Reach = 12;

    [Authored] RectTransform tutorialButton, finger;
    [Authored] ShownAgain marks;
    Button? target;

    protected void PointAt(Button button)
    {
        target = button;
        tutorialButton.Object.SetActive(true);
        Follow();
        Focus.Offer(tutorialButton.Object.Require<Button>());
    }

    protected void TakeAway()
    {
        target = null;
        tutorialButton.Object.SetActive(false);
    }

    protected override void AfterFrame()
    {
        Follow();
        if (target == null || !Pointer.PressedThisFrame || !IsClosed(Pointer.PressPosition)) return;
        if (IsMeant(target, Pointer.PressPosition)) OnTapTutorialButton();
        else Beckon();
    }

    /// <summary>Whether a press beside the button is as good as one on it.</summary>
    protected virtual bool IsMeant(Button button, Vector2 pixel) => false;

    /// <summary>A press there does nothing. The task bar only tells, and behind a closed bar the map may be open.</summary>
    static bool IsClosed(Vector2 pixel) => Pointer.At(pixel) is not { } there || there.InParents<TutorialTask>() != null
        || there.Transform.Canvas == null && Pointer.Beneath(pixel)?.Transform.Canvas != null;

    /// <summary>The game has heard the player, and goes on here. Quick hands are answered together.</summary>
    void Beckon()
    {
        var motion = tutorialButton.Object.Require<Animator>();
        if (motion.CurrentClip != "Beckon") motion.SetTrigger("Beckon");
    }

    void Follow()
    {
        if (target == null) return;
        if (target is not { IsAlive: true, Object.Active: true })
        {
            TakeAway();
            return;
        }
        var rect = target.Rect;
        marks.Parts = rect.Canvas == null ? [] : [.. MarksOn(target.Object)];
        var (low, high) = (Rect.FromScreen(rect.ToScreen(rect.Min)), Rect.FromScreen(rect.ToScreen(rect.Max)));
        tutorialButton.AnchoredPosition = (low + high) / 2;
        tutorialButton.SizeDelta = high - low;
        var middle = tutorialButton.AnchoredPosition;
        var (isLow, isRight) = (low.Y - Rect.Min.Y < LowestPart, Rect.Max.X - middle.X < RightPart);
        finger.LocalScale = new Vector3(isRight ? -1 : 1, isLow ? -1 : 1, 1);
        finger.AnchoredPosition = new Vector2(0, Math.Max(0, tutorialButton.SizeDelta.Y / 2 - Reach) * (isLow ? 1 : -1));
    }

    /// <summary>What sticks out at a button's upper right corner says something. The frame goes behind it.</summary>
    static IEnumerable<SceneObject> MarksOn(SceneObject part) => part.Children.Where(child => child.ActiveSelf)
        .SelectMany(child => child.Rect is { AnchorMin: { X: 1, Y: 1 }, AnchoredPosition.Y: > 0 } ? [child] : MarksOn(child));

    /// <summary>The hand covers the whole card. Whoever presses the (i) on it wants to read, and not to go on yet.</summary>
    static bool IsOnInfo => Pointer.ReleasedThisFrame && Pointer.Beneath(Pointer.PressPosition)?.InParents<Button>() is { Object.Name: "info" };

    protected void OnTapTutorialButton()
    {
        if (target is not { } button) return;
        if (IsOnInfo)
        {
            Beckon();
            return;
        }
        TakeAway();
        ((IFocusable)button).Confirm();
        TutorialController.Instance.TutorialButtonClicked(button);
    }
}
