namespace NSNews;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSNews.Save;
using NSReward.Model;
using NSTutorial;

/// <summary>What happens in town. Unread news open by themselves, first of all that a start has to say.</summary>
public sealed class NewsController : MonoController<NewsController>
{
    /// <summary>First a look at the shop.</summary>
    [Authored] float popupDelaySeconds = 2;
    /// <summary>Whoever has just learned everything wants to keep shop for a while before anybody talks again.</summary>
    [Authored] float afterTutorialSeconds = 600;

    public NewsHolder NewsHolder => Profile.Instance.ProfileData!.NewsHolder;

    static bool IsTaught => TutorialController.Instance.TutorialHolder.IsFinished;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    [ObserverMethod]
    void OnInitializeControllers()
    {
        if (!IsTaught) TutorialController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnInitializeTuorial()
    {
        if (IsTaught) Begin(popupDelaySeconds);
    }

    [ObserverMethod]
    void OnFinishTutorial()
    {
        TutorialController.Instance.Detach(this);
        Begin(afterTutorialSeconds);
    }

    void Begin(float delay)
    {
        var table = NewsRepository.Instance;
        if (table.Ready) Reinstance();
        else table.OnRepositoryReady += Reinstance;
        // Whether the table comes or not: there is more to say after the news.
        After(delay, () => PopupController.Instance.WhenFree(this, ShowNewsPopupIfNeeded));
    }

    public void Reinstance()
    {
        NewsHolder.Reinstance();
        NotifyAll("OnNewsReinstance");
    }

    void ShowNewsPopupIfNeeded()
    {
        if (NewsHolder.News.Exists(news => !news.Seen)) PopupController.Instance.ShowPopupWindow(this, OpenNewsAutoPopup);
        else NewsPopupClosed();
    }

    public void OpenNewsAutoPopup() => NotifyAll("OnOpenNewsAutoPopup");
    public void OpenNews() => NotifyAll("OnOpenNews");

    public void ShowNewsInfo(NewsInstance news, Texture? texture)
    {
        news.NewsSeen();
        NotifyAll("OnShowNewsInfo", news, texture);
    }

    public void ClaimNewsRewards(NewsInstance news)
    {
        if (news.Claimed) return;
        news.ClaimRewards();
        Reward.ClaimAll(news.NewsModel.Rewards);
    }

    public void NewsPopupClosed() => NotifyAll("OnNewsPopupClosed");
    public void NewsAdded(NewsInstance news) => NotifyAll("OnNewsAdded", news);

    public void NewsEnded(NewsInstance news)
    {
        NewsHolder.NewsEnded(news);
        NotifyAll("OnNewsEnded", news);
    }
}
