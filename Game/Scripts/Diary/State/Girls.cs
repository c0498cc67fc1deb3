namespace NSDiary.Save;

using NSDiary.Model;

/// <summary>Whom the player knows well enough for a page, and what is still to be read.</summary>
public sealed class Girls
{
    [Saved] List<GirlInstance> girls = [];
    [Saved] List<string> unreadStories = [], favoriteGirls = [];

    /// <summary>Who has left the tables stays in the save, but has no page.</summary>
    public List<GirlInstance> GirlInstances => girls.FindAll(girl => GirlRepository.Instance.GetByID(girl.GetID()) != null);
    public List<string> UnreadStories => [.. unreadStories];
    public int UnreadStoriesCount => unreadStories.Count;

    public GirlInstance? GetGirlInstance(string girlId) => girls.Find(girl => girl.GetID() == girlId);
    public bool IsUnlocked(Girl girl) => GetGirlInstance(girl.GetID()) != null;
    public bool IsFavorite(string girlId) => favoriteGirls.Contains(girlId);

    public void UnlockGirl(GirlInstance girl) => girls.AddUnique(girl);
    public void UnlockStory(Story story) => unreadStories.AddUnique(story.GetID());
    public void StoryRead(Story story) => unreadStories.Remove(story.GetID());

    public void SetFavoriteGirl(string girlId, bool isFavorite)
    {
        if (isFavorite) favoriteGirls.AddUnique(girlId);
        else favoriteGirls.Remove(girlId);
    }
}
