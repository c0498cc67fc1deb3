namespace NSNews;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSNews.Save;

public sealed class NewsController : MonoController<NewsController>
{
    public NewsHolder NewsHolder => Profile.Instance.ProfileData!.NewsHolder;
    public void OpenNews() => NotifyAll("OnOpenNews");
}
