namespace NSGameEvent.View;

using System.Collections;
using System.Numerics;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSGameEvent.Model;
using NSGameEvent.Save;

/// <summary>The road with its stops. The wagon stands where the player's miles have brought it.</summary>
public sealed class GameEventRewards : UIView
{
    const float RollSeconds = 0.8f, Patience = 1.2f, Gap = 24, Start = 40;

    [Authored] ScrollView track;
    [Authored] GameEventRewardCard middleCard, endRewardCard;
    [Authored] RectTransform wagon, travelled;
    readonly List<GameEventRewardCard> rewardCards = [];
    List<GameEventReward> stops = [];
    Routine? drive;
    Tween? roll;

    protected override void WhenCreated() => GameEventController.Instance.Attach(this);

    public void Show(GameEventInstance road)
    {
        stops = road.GameEvent.Rewards;
        Fill(middleCard, rewardCards, stops.SkipLast(1), (card, stop) => card.Setup(stop));
        endRewardCard.Setup(stops[^1]);
        endRewardCard.Object.MoveToLast();
        wagon.Object.MoveToLast();
        drive?.Stop();
        roll?.Kill();
        PutWagon(PlaceOf(road.Points));
        // What can be taken comes before where the wagon is.
        var next = stops.FindIndex(stop => stop.needed <= road.Points && !road.IsRewardClaimed(stop.GetID()) && (!stop.premium || road.IsPremium));
        if (next < 0) next = stops.FindIndex(stop => stop.needed > road.Points);
        track.HorizontalPosition = 1;
        if (next >= 0) track.Offset = new Vector2(Middle(next) - track.Rect.Size.X / 2, 0);
    }

    float Middle(int stop) => stop < stops.Count - 1
        ? Start + stop * (middleCard.Rect.Size.X + Gap) + middleCard.Rect.Size.X / 2
        : Start + stop * (middleCard.Rect.Size.X + Gap) + endRewardCard.Rect.Size.X / 2;

    float PlaceOf(int points)
    {
        var next = stops.FindIndex(stop => stop.needed > points);
        if (next < 0) return Middle(stops.Count - 1);
        var (before, from) = next > 0 ? (stops[next - 1].needed, Middle(next - 1)) : (0, Start);
        return from + (Middle(next) - from) * (points - before) / (stops[next].needed - before);
    }

    void PutWagon(float place)
    {
        wagon.AnchoredPosition = wagon.AnchoredPosition with { X = place };
        travelled.SizeDelta = travelled.SizeDelta with { X = place };
    }

    [ObserverMethod]
    void OnAddEventPoints()
    {
        if (!Object.Active) return;
        drive?.Stop();
        drive = Run(Drive());
    }

    /// <summary>
    /// Miles come from a window, or one tells of them a moment later: the wagon waits until the road is seen. What waits for the
    /// player in the shop doesn't open here.
    /// </summary>
    IEnumerator Drive()
    {
        yield return null;
        var (place, since) = (Object.InParents<KeyWindow>(), FrameTime.Now);
        yield return Wait.Until(() =>
        {
            if (Keys.TopWindow != place) since = FrameTime.Now;
            return Keys.TopWindow == place && (PopupController.Instance.WindowsCount == 0 || FrameTime.Now > since + Patience);
        });
        if (GameEventController.Instance.GameEventHolder.GameEventInstance is not { } road) yield break;
        roll?.Kill();
        var (from, to, seen) = (wagon.AnchoredPosition.X, PlaceOf(road.Points), track.Offset.X);
        roll = Tween.Float(wagon, 0, 1, RollSeconds, part =>
        {
            PutWagon(float.Lerp(from, to, part));
            // The view goes along, until the wagon stands in its middle.
            track.Offset = new Vector2(float.Lerp(seen, to - track.Rect.Size.X / 2, part), 0);
        }).Ease(Ease.InOutQuad);
        SoundController.Instance.PlaySound("RoadWagon");
    }
}
