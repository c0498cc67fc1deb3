namespace NSDateEvent.View;

using System.Numerics;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSDateEvent.Save;
using NSGallery.Model;
using NSGallery.View;
using NSReward.Model;

/// <summary>What every level brings. Each has an equal part of the bar; pictures hang where they are won.</summary>
public sealed class DateEventRewardsWindow : UIView
{
    [Authored] Label currentLevelText, pointsText;
    [Authored] Slider levelPointsFill;
    [Authored] RectTransform ladder;
    [Authored] DateEventRewardCard dateEventRewardCard;
    [Authored] ImageText unlockAt;
    [Authored] DateEventGalleryItem dateEventGalleryItem;
    [Authored] GalleryItemView galleryItemView;
    readonly List<DateEventRewardCard> cards = [];
    readonly List<ImageText> marks = [];
    readonly List<DateEventGalleryItem> pictures = [];

    static DateEventInstance Guests => DateEventController.Instance.DateEventHolder.ActiveDateEvent!;

    protected override void WhenCreated() => DateEventController.Instance.Attach(this);

    public override void Show()
    {
        base.Show();
        var (row, points) = (Guests.DateEvent, Guests.LevelPoints);
        currentLevelText.SetLocalize("LevelNumber", Guests.CurrentDateEventLevel.GetID());
        pointsText.Text = $"{points}/{Guests.CurrentDateEventLevel.NeededToLevel}";
        levelPointsFill.Value = ShareOf([.. row.Levels.Select(level => level.NeededToLevel)], points);
        Fill(dateEventRewardCard, cards, row.Levels, (card, level) => card.Setup(level, isLast: level == row.levels[^1]));
        var won = row.Levels.Select((level, index) => (Level: level, End: (index + 1f) / row.Levels.Count, Picture: level.Rewards.OfType<GalleryItemReward>().FirstOrDefault()?.GalleryItem))
            .Where(each => each.Picture != null).ToArray();
        Fill(unlockAt, marks, won, (mark, each) =>
        {
            mark.SetupText($"{each.Level.LevelNumber + 1}");
            Place(mark, each.End);
        });
        Fill(dateEventGalleryItem, pictures, won, (card, each) =>
        {
            card.Setup(each.Picture!);
            Place(card, each.End);
        });
    }

    /// <summary>In the middle of where it is won, but not beyond the end of the bar.</summary>
    void Place(Component item, float share) =>
        item.Rect.AnchoredPosition = new Vector2(Math.Min(ladder.Size.X * share, ladder.Size.X - item.Rect.Size.X / 2), item.Rect.AnchoredPosition.Y);

    /// <summary>How far so many points are, when every level is as long as the others.</summary>
    public static float ShareOf(IReadOnlyList<long> thresholds, long points)
    {
        long before = 0;
        for (var i = 0; i < thresholds.Count; i++)
        {
            if (points < thresholds[i]) return (Math.Clamp((float)(points - before) / (thresholds[i] - before), 0, 1) + i) / thresholds.Count;
            before = thresholds[i];
        }
        return 1;
    }

    [ObserverMethod] void OnShowDateEventGalleryItem(GalleryItem item) => galleryItemView.Setup(item);
}
