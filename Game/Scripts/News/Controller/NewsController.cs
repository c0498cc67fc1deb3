namespace NSNews;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSNews.Save;

public sealed class NewsController : MonoController<NewsController>
{
    public NewsHolder NewsHolder => Profile.Instance.ProfileData!.NewsHolder;

    public void OpenNews() => NotifyAll("OnOpenNews");
    public void ShowNewsInfo(NewsInstance news, Texture? texture) => NotifyAll("OnShowNewsInfo", news, texture);
    public void ClaimNewsRewards(NewsInstance news) { }
    public void NewsPopupClosed() => NotifyAll("OnNewsPopupClosed");
    public void NewsAdded(NewsInstance news) => NotifyAll("OnNewsAdded", news);
    public void NewsEnded(NewsInstance news) => NotifyAll("OnNewsEnded", news);
}
