namespace NSChat.Save;

using NSChat.Model;
using NSCopperKettle;
using NSCopperKettle.Model;

/// <summary>What was written so far, and the energy for answers.</summary>
public sealed class ChatHolder
{
    [Saved] int energy;
    [Saved] Timer? energyTimer;
    [Saved] bool tutorialCompleted;
    [Saved] List<ChatInstance> chatInstances = [];
    [Saved] List<string> storyBitsToPlay = [], bookmarks = [];
    /// <summary>Nobody of them has written yet.</summary>
    [NotSaved] readonly List<ChatInstance> silent = [];

    static ChatSystem System => ChatSystemRepository.Instance.ChatSystem;

    public int Energy => energy;
    public Timer? EnergyTimer => energyTimer;
    /// <summary>What was written with somebody who is in no table is kept, and shown again with her row.</summary>
    public List<ChatInstance> ChatInstances => [.. chatInstances.Where(instance => ChatRepository.Instance.GetByID(instance.GetID()) != null)];
    public bool IsTutorialCompleted => tutorialCompleted;

    public void TakeEnergy(int price) => energy -= price;
    public void RefillEnergy() => energy = System.MaxChatEnergy;
    public ChatInstance? GetChatInstance(Chat chat) => chatInstances.Find(instance => instance.GetID() == chat.GetID());
    public void AddChatInstance(ChatInstance instance) => chatInstances.AddUnique(instance);
    public void AddStorybitToPlay(Storybit storybit) => storyBitsToPlay.AddUnique(storybit.GetID());
    public void SetStorybitPlayed(Storybit storybit) => storyBitsToPlay.Remove(storybit.GetID());
    public bool ToPlayStorybit(Storybit storybit) => storyBitsToPlay.Contains(storybit.GetID());
    public void AddToBookmar(string chatId) => bookmarks.AddUnique(chatId);
    public void RemoveFromBookmar(string chatId) => bookmarks.Remove(chatId);
    public bool IsBookmarked(string chatId) => bookmarks.Contains(chatId);
    public void TutorialCompleted() => tutorialCompleted = true;

    /// <summary>Its conditions may have come true unheard; then it opens when somebody looks.</summary>
    public void UnlockWhenDue(Chat chat, Story story)
    {
        if (!story.CanUnlock || GetChatInstance(chat)?.IsStoryUnlocked(story) == true) return;
        (GetChatInstance(chat) ?? silent.Find(instance => instance.GetID() == chat.GetID()))?.UnlockStory(story);
    }

    public void Reinstance()
    {
        silent.Clear();
        foreach (var chat in ChatRepository.Instance.GetAll())
        {
            var instance = GetChatInstance(chat);
            if (instance == null) silent.Add(instance = new ChatInstance(chat));
            instance.Reinstance();
        }
        if (energyTimer is { Initialized: true }) energyTimer.Resume(StartTimer, RestartEnergyTimer);
        else
        {
            RefillEnergy();
            StartTimer(TimeSpan.FromSeconds(System.EnergyPerSeconds));
        }
    }

    void StartTimer(TimeSpan time)
    {
        energyTimer = Timer.For(time);
        energyTimer.Task!.Then(RestartEnergyTimer);
    }

    /// <summary>One letter for every period that has passed, however long the game was closed. The beat stays the same.</summary>
    public void RestartEnergyTimer()
    {
        var (now, end, period) = (TimerController.Instance.DateTimeNow, energyTimer!.ScheduledAt, System.EnergyPerSeconds);
        var gained = (long)((now - end).TotalSeconds / period) + 1;
        energy = (int)Math.Clamp(energy + gained, 0, System.MaxChatEnergy);
        var left = end.AddSeconds(gained * period) - now;
        energyTimer.Cancel();
        StartTimer(left < TimeSpan.Zero ? TimeSpan.FromSeconds(period) : left);
        ChatController.Instance.ChatEnergyUpdated(energy);
    }
}
