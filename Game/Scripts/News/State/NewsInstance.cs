namespace NSNews.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSNews.Model;

/// <summary>A piece of news that the player has got.</summary>
public sealed class NewsInstance : Model
{
    [Saved] string id = "";
    [Saved] bool seen, claimed;

    NewsInstance() { }
    public NewsInstance(NewsModel news) => id = news.GetID();

    public override string GetID() => id;
    public NewsModel NewsModel => NewsRepository.Instance.GetByID(id)!;
    public bool Seen => seen;
    public bool Claimed => claimed;
    [field: NotSaved] public Timer? Timer { get; private set; }

    public void NewsSeen() => seen = true;
    public void ClaimRewards() => claimed = true;
    public void Reinstance()
    {
        Timer = Timer.For(NewsModel.AvailableUntilDate);
        Timer.Task!.Then(() => NewsController.Instance.NewsEnded(this));
    }
}
