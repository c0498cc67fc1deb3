namespace NSNews.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSNews.Save;

/// <summary>A picture with its title.</summary>
public sealed class NewsCard : UIView
{
    [Authored] RawImage rawImage;
    [Authored] Label titleText;
    [Authored] NewsDates dates;
    [Authored] Dot notification;
    NewsInstance news = null!;

    public bool HasPicture => rawImage.Texture != null;

    public void Setup(NewsInstance news)
    {
        this.news = news;
        Object.Name = news.GetID();
        // What it showed may belong to other news.
        if (rawImage.Texture?.Name != news.NewsModel.imageUrl) rawImage.Texture = null;
        rawImage.LoadTexture(news.NewsModel.imageUrl);
        titleText.SetLocalize(news.GetID());
        dates.Setup(news);
        notification.Ask(() => Sign.Red(!news.Seen));
    }

    /// <summary>Until the picture comes, and if it never does, its place is paper.</summary>
    protected override void EachFrame() => rawImage.Color = rawImage.Texture == null ? Theme.Current.Colour("sand") : Color.White;

    void OnTap() => NewsController.Instance.ShowNewsInfo(news, rawImage.Texture);
}

/// <summary>How long it is news: a clock for what ends, else its days.</summary>
public sealed class NewsDates : UIView
{
    [Authored] SceneObject clock;
    [Authored] Label text;
    NewsInstance? news;

    public void Setup(NewsInstance news)
    {
        this.news = news;
        clock.SetActive(news.NewsModel.IsTimerNews);
        if (!news.NewsModel.IsTimerNews) text.SetLocalizeDays(news.NewsModel.StartDate, news.NewsModel.EndDate.AddSeconds(-1));
    }

    protected override void EachFrame()
    {
        if (clock.ActiveSelf && news?.Timer is { } timer) text.SetLocalize(timer.Remaining);
    }
}
