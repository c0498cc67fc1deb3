namespace NSNews;

using NSCopperKettle.Repository;
using NSNews.Model;

public sealed class NewsRepository : ServerRepository<NewsRepository, NewsModel>
{
    protected override string JsonFile() => "News/News.json";
}
