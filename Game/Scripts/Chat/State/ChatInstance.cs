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

    static ChatHolder Holder => ChatController.Instance.ChatHolder;

    public override string GetID() => girlId;
    public Chat Chat => ChatRepository.Instance.GetByID(girlId)!;
    public List<string> UnlockedStories => [.. unlockedStories];
    public List<KeyStringPair> UnlockedStorybits => [.. unlockedStorybits];

    IEnumerable<Storybit> Unanswered => Chat.Stories.Where(IsStoryUnlocked).SelectMany(story => story.Storybits).Where(bit => !IsStorybitUnlocked(bit));
    /// <summary>She has written, and the player hasn't read it yet.</summary>
    public bool HasNewLetter => Unanswered.Any(Holder.ToPlayStorybit);
    /// <summary>She has written, or an answer can be paid.</summary>
    public bool CanPlayStorybit => HasNewLetter || Unanswered.Any(bit => bit.EnergyPrice <= Holder.Energy);

    public bool IsStoryUnlocked(Story story) => unlockedStories.Contains(story.GetID());
    public bool IsStorybitUnlocked(Storybit storybit) => GetUnlockedStoryBit(storybit) != null;
    public KeyStringPair? GetUnlockedStoryBit(Storybit storybit) => unlockedStorybits.Find(pair => pair.GetID() == storybit.GetID());

    public void UnlockStory(Story story)
    {
        Holder.AddChatInstance(this);
        unlockedStories.AddUnique(story.GetID());
        if (story.Storybits.FirstOrDefault() is { } first) Holder.AddStorybitToPlay(first);
        ChatController.Instance.UnlockStory(story);
    }

    public void UnlockStorybit(Story story, Storybit storybit, string value)
    {
        unlockedStorybits.Add(new KeyStringPair(storybit.GetID(), value));
        if (story.Storybits.SkipWhile(bit => bit != storybit).ElementAtOrDefault(1) is { } next) Holder.AddStorybitToPlay(next);
        ChatController.Instance.UnlockStoryBit(story, storybit);
    }

    /// <summary>Opens what opened while the game was closed, and listens for the rest.</summary>
    public void Reinstance()
    {
        foreach (var story in Chat.Stories.Where(story => !IsStoryUnlocked(story)))
            if (story.CanUnlock) UnlockStory(story);
            else foreach (var missing in story.UnsatisfiedPrerequisites) missing.OnPrerequisiteSatisfied += PrerequisiteSatisfied;
    }

    public void PrerequisiteSatisfied(Prerequisite prerequisite)
    {
        if (Chat.Stories.Find(story => story.Prerequisites.Contains(prerequisite)) is { CanUnlock: true } story && !IsStoryUnlocked(story)) UnlockStory(story);
    }

    public void SetEmoji(string id, string emoji)
    {
        if (emojis.Find(pair => pair.GetID() == id) is { } pair) pair.Value = emoji;
        else emojis.Add(new KeyStringPair(id, emoji));
    }

    public string? GetEmoji(string id) => emojis.Find(pair => pair.GetID() == id)?.Value;
    public void RemoveEmoji(string id) => emojis.RemoveAll(pair => pair.GetID() == id);
}
