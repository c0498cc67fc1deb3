namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>One icon on its way to a counter: it leaps aside, rests a moment, and flies.</summary>
public sealed class FlyingItemView : UIView
{
    [Authored] Image itemIcon;
    [Authored] Label amountText;
    [Authored] SceneObject amountGroup;
    [Authored] float offsetTime = 0.5f, pauseTime = 0.4f, flightTime = 0.9f, startScale = 0.3f;
    /// <summary>How far it leaps, in parts of the screen: up and aside, off the button that was pressed.</summary>
    [Authored] FloatRange offset = new(0.045f, 0.065f);
    [Authored] RectTransform canvasRectTransform;

    public void Setup(Vector3 from, Transform target, string iconId, long amount, Action? finishAction)
    {
        Show();
        itemIcon.LoadSprite(iconId);
        amountText.Text = amount >= 2 ? $"{amount}" : "";
        amountGroup.SetActive(amount >= 2);
        // The others fly behind the one that says how much it is.
        Object.SiblingIndex = amount >= 2 ? Object.Parent!.Children.Count - 1 : 0;
        var start = InCanvas(new Vector3(from.X, from.Y, 0));
        Rect.AnchoredPosition = start;
        Look(startScale, startScale);
        var scatter = start + canvasRectTransform.Size * offset.Random();
        var leap = Rect.TweenAnchored(scatter, offsetTime);
        leap.OnUpdate(() =>
        {
            var part = 0.3f + 0.7f * Part(Rect.AnchoredPosition.Length(), scatter.Length());
            Look(part, part);
        });
        leap.OnComplete(() =>
        {
            Look(1, 1);
            Tween.Float(this, 0, 1, pauseTime, _ => { }).RealTime().OnComplete(() => Fly(scatter, target, finishAction));
        });
    }

    void Fly(Vector2 scatter, Transform target, Action? finishAction)
    {
        // A panel that has opened meanwhile may have no place for that counter.
        if (!FlyingTargets.IsShown(target))
        {
            Arrive();
            return;
        }
        var goal = InCanvas(target.Position);
        var way = Vector2.Distance(scatter, goal);
        Rect.TweenAnchored(goal, flightTime).Ease(Ease.InQuad)
            .OnUpdate(() => Look(1 - 0.5f * Part(Vector2.Distance(Rect.AnchoredPosition, goal), way), 1))
            .OnComplete(Arrive);

        void Arrive()
        {
            Hide();
            finishAction?.Invoke();
        }
    }

    Vector2 InCanvas(Vector3 world) => canvasRectTransform.ToLocal(world) is var at ? new Vector2(at.X, at.Y) : default;
    static float Part(float length, float of) => of > 0 ? Math.Min(1, length / of) : 1;

    void Look(float scale, float opacity)
    {
        itemIcon.Transform.LocalScale = new Vector3(scale);
        itemIcon.Color = Color.White.WithAlpha(opacity);
    }
}
