namespace NSGacha.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>Shards towards the next thing that they open. It fills while one looks on.</summary>
public sealed class GachaProgressBar : UIView
{
    const float FillDuration = 0.6f, FlashDuration = 0.25f, PunchScale = 0.25f, PunchDuration = 0.4f, BadgePopDuration = 0.3f;

    [Authored] Image icon, fill;
    [Authored] Label amountText;
    [Authored] SceneObject unlockedBadge;
    [Authored] Sprite plainFill, unlockedFill;
    Color? fillColor;
    float from, to;
    bool unlocks;

    public float Fill => fill.FillAmount;

    public void Setup(int previousShards, int currentShards, List<int> thresholds)
    {
        Show();
        var steps = thresholds.Distinct().Order().ToList();
        var next = steps.Find(step => step > previousShards);
        if (next > 0)
        {
            var before = steps.FindLast(step => step <= previousShards);
            amountText.Text = $"{currentShards}/{next}";
            unlocks = currentShards >= next;
            (from, to) = ((float)(previousShards - before) / (next - before), Math.Clamp((float)(currentShards - before) / (next - before), 0, 1));
        }
        else
        {
            amountText.Text = $"{currentShards}";
            (unlocks, from, to) = (false, 1, 1);
        }
        ResetLook();
        fill.FillAmount = from;
    }

    public void SetIcon(string spriteId) => icon.LoadSprite(spriteId);

    void ResetLook()
    {
        fillColor ??= fill.Color;
        Tween.KillAll(fill);
        Tween.KillAll(Transform);
        Tween.KillAll(unlockedBadge.Transform);
        fill.Color = fillColor.Value;
        Transform.LocalScale = unlockedBadge.Transform.LocalScale = Vector3.One;
        ShowUnlocked(false);
    }

    void ShowUnlocked(bool isUnlocked)
    {
        unlockedBadge.SetActive(isUnlocked);
        fill.Sprite = isUnlocked ? unlockedFill : plainFill;
        amountText.Color = Theme.Current.Colour(isUnlocked ? "leaf-text" : "ink");
    }

    public void Play()
    {
        ResetLook();
        fill.FillAmount = from;
        var filling = fill.TweenFill(to, FillDuration).Ease(Ease.OutCubic).RealTime();
        if (unlocks) filling.OnComplete(Celebrate);
    }

    void Celebrate()
    {
        fill.Color = Color.White;
        fill.TweenColor(fillColor!.Value, FlashDuration).RealTime();
        Transform.PunchScale(new Vector3(PunchScale), PunchDuration, 6, 0.6f).RealTime();
        ShowUnlocked(true);
        unlockedBadge.Transform.LocalScale = Vector3.Zero;
        unlockedBadge.Transform.TweenScale(1, BadgePopDuration).Ease(Ease.OutBack).RealTime();
    }

    /// <summary>Shows the end at once.</summary>
    public void Finish()
    {
        ResetLook();
        fill.FillAmount = to;
        ShowUnlocked(unlocks);
    }

    protected override void WhenDisabled() => ResetLook();
}
