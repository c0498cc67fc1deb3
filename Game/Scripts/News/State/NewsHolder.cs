namespace NSNews.Save;

using NSCopperKettle.Base;

public sealed class NewsHolder
{
    public List<NewsInstance> News => [];
}

public sealed class NewsInstance : Model
{
    public string id = "";
    public bool seen;
    public override string GetID() => id;
}
