namespace NSCopperKettle.View;

using NSAchievement;
using NSCopperKettle.Base;
using NSNews;
using NSNews.Save;
using NSTutorial;

/// <summary>Leads to the main menu. Panels that fill the screen hide it meanwhile.</summary>
public sealed class TopMenu : MonoSingleton<TopMenu>
{
    [Authored] SceneObject notification;

    public void Show() => Object.SetActive(true);
    public void Hide() => Object.SetActive(false);

    protected override void WhenCreated()
    {
        NewsController.Instance.Attach(this);
        TutorialController.Instance.Attach(this);
        GameController.Instance.Attach(this);
        AchievementController.Instance.Attach(this);
    }

    void OnTapOpenMainMenu() => UIController.Instance.OpenMainMenu();

    void Refresh() => notification.SetActive(TutorialController.Instance.TutorialHolder.IsFinished && HasNews);

    static bool HasNews =>
        NewsController.Instance.NewsHolder.News.Exists(n => !n.Seen) || TutorialController.Instance.HasUnreadLibraryEntries
        || AchievementController.Instance.HasClaimable;

    [ObserverMethod] void OnGameStarted() => Refresh();
    [ObserverMethod] void OnFinishTutorial() => Refresh();
    [ObserverMethod] void OnShowNewsInfo(NewsInstance news, Texture? texture) => Refresh();
    [ObserverMethod] void OnNewsEnded(NewsInstance news) => Refresh();
    [ObserverMethod] void OnNewsReinstance() => Refresh();
    [ObserverMethod] void OnTutorialLibraryEntryRead(object entry) => Refresh();
    [ObserverMethod] void OnAchievementsChanged() => Refresh();
}
