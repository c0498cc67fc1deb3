namespace NSChat.Save;

using NSChat.Model;
using NSCopperKettle.Model;

/// <summary>What was written so far, and the energy for answers.</summary>
public sealed class ChatHolder
{
    [Saved] int energy;
    [Saved] Timer? energyTimer;
    [Saved] bool tutorialCompleted;
    [Saved] List<ChatInstance> chatInstances = [];
    [Saved] List<string> storyBitsToPlay = [], bookmarks = [];

    public int Energy => energy;
    public Timer? EnergyTimer => energyTimer;
    public List<ChatInstance> ChatInstances => [.. chatInstances];
    public bool IsTutorialCompleted => tutorialCompleted;

    public void TakeEnergy(int price) { }
    public void RefillEnergy() { }
    public ChatInstance? GetChatInstance(Chat chat) => chatInstances.Find(instance => instance.GetID() == chat.GetID());
    public void AddChatInstance(ChatInstance instance) => chatInstances.AddUnique(instance);

    public void AddStorybitToPlay(Storybit storybit) => storyBitsToPlay.AddUnique(storybit.GetID());
    public void SetStorybitPlayed(Storybit storybit) => storyBitsToPlay.Remove(storybit.GetID());
    public bool ToPlayStorybit(Storybit storybit) => storyBitsToPlay.Contains(storybit.GetID());

    public void AddToBookmar(string chatId) => bookmarks.AddUnique(chatId);
    public void RemoveFromBookmar(string chatId) => bookmarks.Remove(chatId);
    public bool IsBookmarked(string chatId) => bookmarks.Contains(chatId);

    public void TutorialCompleted() => tutorialCompleted = true;
    public void Reinstance() { }
}
