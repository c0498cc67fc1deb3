namespace NSNews.Save;

public sealed class NewsHolder
{
    [Saved] List<NewsInstance> news = [];

    public List<NewsInstance> News => news;

    public NewsInstance? GetNews(string id) => news.Find(n => n.GetID() == id);
    public void Reinstance() { }
    public void NewsEnded(NewsInstance ended) { }
}
