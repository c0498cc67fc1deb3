namespace NSNews.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSNews.Save;

/// <summary>All news as cards. At the start of a game it comes by itself.</summary>
public sealed class NewsPanel : PanelView
{
    const float CardWidth = 582, Frame = 64, Margin = 52;

    [Authored] RectTransform window;
    [Authored] NewsCard newsCard;
    [Authored] NewsWindow newsWindow;
    /// <summary>News begin after the first hour.</summary>
    [Authored] SceneObject emptyText;
    readonly List<NewsCard> newsCards = [];
    bool autoPopupActive;

    static NewsController Town => NewsController.Instance;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Town.Attach(this);
    }

    [ObserverMethod] void OnOpenNews() => OpenNewsContent();

    [ObserverMethod]
    void OnOpenNewsAutoPopup()
    {
        autoPopupActive = true;
        OpenNewsContent();
    }

    void OpenNewsContent()
    {
        Open();
        Refresh();
    }

    void Refresh()
    {
        if (!IsOpen) return;
        Fill(newsCard, newsCards, Town.NewsHolder.News, (card, news) => card.Setup(news));
        emptyText.SetActive(Town.NewsHolder.News.Count == 0);
        FitCards();
    }

    /// <summary>No wider than its cards; where they don't fit on the screen they can be drawn along.</summary>
    void FitCards()
    {
        var cards = Math.Max(1, newsCards.Count(card => card.Object.ActiveSelf));
        window.SizeDelta = new Vector2(Math.Min(cards * CardWidth + Frame, Rect.Size.X - 2 * Margin), window.SizeDelta.Y);
    }

    protected override void WhenResized() => FitCards();

    [ObserverMethod] void OnNewsAdded(NewsInstance news) => Refresh();
    [ObserverMethod] void OnNewsEnded(NewsInstance news) => Refresh();

    [ObserverMethod]
    void OnShowNewsInfo(NewsInstance news, Texture? texture)
    {
        newsWindow.Setup(news, texture);
        Refresh();
    }

    [ObserverMethod] protected override void OnShowMainScreen() => OnTapClose();

    protected override void OnTapClose()
    {
        if (!IsOpen) return;
        newsWindow.Hide();
        Close();
        // Somebody who looked at the cards has seen them. Only what holds a gift still wants to be opened.
        foreach (var news in Town.NewsHolder.News.Where(news => news.NewsModel.rewards.Count == 0)) news.NewsSeen();
        if (!autoPopupActive) return;
        autoPopupActive = false;
        PopupController.Instance.ClosePopupWindow(this);
        Town.NewsPopupClosed();
    }
}
