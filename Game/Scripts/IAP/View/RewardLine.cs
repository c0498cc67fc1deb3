namespace NSIAP.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSReward.Model;

/// <summary>What an offer holds, side by side. Many things are drawn smaller.</summary>
public sealed class RewardLine : View
{
    const float Gap = 12;

    [Authored] CollectionOfferRewardView reward;
    readonly List<CollectionOfferRewardView> rewardViews = [];

    public void Setup(List<Reward> rewards, bool areTaken = false)
    {
        // A step of a chain is no thing to show.
        Fill(reward, rewardViews, rewards.Where(each => each.GetSpriteId().Length > 0), (view, each) => view.Setup(each, areTaken));
        Arrange();
    }

    protected override void WhenResized() => Arrange();

    void Arrange()
    {
        var shown = rewardViews.FindAll(view => view.Object.ActiveSelf);
        if (shown.Count == 0) return;
        var size = Math.Min(Rect.Size.Y, (Rect.Size.X - Gap * (shown.Count - 1)) / shown.Count);
        for (var i = 0; i < shown.Count; i++)
        {
            shown[i].SetSize(size);
            shown[i].Rect.AnchoredPosition = new Vector2(i * (size + Gap), 0);
        }
    }
}
