namespace NSChat.Save;

using NSChat.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>How far the letters with one heroine have come.</summary>
public sealed class ChatInstance : Model
{
    [Saved] string girlId = "";
    [Saved] List<string> unlockedStories = [];
    /// <summary>With the player's answer to each.</summary>
    [Saved] List<KeyStringPair> unlockedStorybits = [];
    /// <summary>What the player set on her messages.</summary>
    [Saved] List<KeyStringPair> emojis = [];

    ChatInstance() { }
    public ChatInstance(Chat chat) => girlId = chat.GetID();

    public override string GetID() => girlId;
    public Chat Chat => ChatRepository.Instance.GetByID(girlId)!;
    public bool CanPlayStorybit => false;

    public bool IsStoryUnlocked(Story story) => unlockedStories.Contains(story.GetID());
    public bool IsStorybitUnlocked(Storybit storybit) => GetUnlockedStoryBit(storybit) != null;
    public KeyStringPair? GetUnlockedStoryBit(Storybit storybit) => unlockedStorybits.Find(pair => pair.GetID() == storybit.GetID());
    public void UnlockStory(Story story) => unlockedStories.AddUnique(story.GetID());
    public void UnlockStorybit(Story story, Storybit storybit, string value) { }
    public void Reinstance() { }

    public void SetEmoji(string id, string emoji) { }
    public string? GetEmoji(string id) => emojis.Find(pair => pair.GetID() == id)?.Value;
    public void RemoveEmoji(string id) => emojis.RemoveAll(pair => pair.GetID() == id);
}
