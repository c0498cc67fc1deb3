namespace NSNews.Save;

using NSCopperKettle.Model;
using NSNews.Model;

/// <summary>The news that are current, and which of them were read.</summary>
public sealed class NewsHolder
{
    [Saved] List<NewsInstance> news = [];
    [NotSaved] Timer? timer;

    /// <summary>Those that can be told: what they say stands in the table, which may not have come.</summary>
    public List<NewsInstance> News => news.FindAll(held => NewsRepository.Instance.GetByID(held.GetID()) != null);
    public NewsInstance? GetNews(string id) => news.Find(n => n.GetID() == id);

    /// <summary>Once the table has come: what is over goes, what is new comes.</summary>
    public void Reinstance()
    {
        news.RemoveAll(held => NewsRepository.Instance.GetByID(held.GetID()) is not { Active: true });
        foreach (var row in NewsRepository.Instance.GetAll(row => row.Active))
            if (GetNews(row.GetID()) == null) news.Add(new NewsInstance(row));
        foreach (var held in news) held.Reinstance();
        CheckUpcomingNews();
    }

    void CheckUpcomingNews()
    {
        if (NewsRepository.Instance.GetAll(row => row.IsUpcoming).MinBy(row => row.StartDate) is not { } next) return;
        timer = Timer.At(next.StartDate);
        timer.Task!.Then(() => AddUpcomingNews(next));
    }

    void AddUpcomingNews(NewsModel row)
    {
        if (GetNews(row.GetID()) == null)
        {
            var added = new NewsInstance(row);
            added.Reinstance();
            news.Add(added);
            NewsController.Instance.NewsAdded(added);
        }
        CheckUpcomingNews();
    }

    public void NewsEnded(NewsInstance ended) => news.Remove(ended);
}
