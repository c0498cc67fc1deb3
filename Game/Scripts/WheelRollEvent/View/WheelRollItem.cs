namespace NSWheelRollEvent.View;

using System.Numerics;
using NSCopperKettle.Model;
using NSReward.Model;

/// <summary>A field of the wheel, and what lies on it.</summary>
public sealed class WheelRollItem : Component
{
    const float Afterglow = 0.3f;

    [Authored] Image background, rewardIcon, light;
    [Authored] Label count;
    [Authored] RectTransform prize;
    Reward? reward;
    int logicalIndex = -1;

    public int ElementIndex => logicalIndex;
    public Reward? Reward => reward;
    public bool IsLit { get; private set; }

    /// <summary>Around the middle, clockwise from the top.</summary>
    public void Place(int slot)
    {
        Object.SetActive(true);
        var angle = 360f / WheelRollShuffleAnim.Fields * slot;
        background.Rect.LocalRotation = light.Rect.LocalRotation = Rotation.FromDegrees(new Vector3(0, 0, -angle));
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        prize.AnchoredPosition = new Vector2(sin, cos) * prize.AnchoredPosition.Length();
        light.Object.SetActive(false);
    }

    public void SetRewardInfo(SlotWeightReward row, Sprite? background)
    {
        reward = row.RewardInstance;
        logicalIndex = row.Slot;
        this.background.Sprite = background;
        rewardIcon.LoadSprite(reward?.GetSpriteId());
        count.Text = "x" + (reward?.GetRewardAmount() ?? 0).ToFormattedString();
    }

    /// <summary>Going out it glows on: the light draws a tail.</summary>
    public void Highlight(bool isLit)
    {
        IsLit = isLit;
        Tween.KillAll(light);
        if (isLit)
        {
            // Over its neighbours.
            Object.MoveToLast();
            light.Object.SetActive(true);
            light.Color = Color.White;
        }
        else if (light.Object.ActiveSelf) light.TweenAlpha(0, Afterglow).OnComplete(() => light.Object.SetActive(false));
    }
}
