namespace NSAchievement;

/// <summary>Where the platform keeps the player's achievements.</summary>
public interface IAchievementPlatform
{
    bool IsAvailable { get; }
    bool Unlock(string achievement);
    bool IsUnlocked(string achievement);
    void Flush();
    void OpenOverlay();
    void ResetAll();
}

/// <summary>A platform without achievements.</summary>
public sealed class NullAchievementPlatform : IAchievementPlatform
{
    public bool IsAvailable => false;
    public bool Unlock(string achievement) => false;
    public bool IsUnlocked(string achievement) => false;
    public void Flush() { }
    public void OpenOverlay() { }
    public void ResetAll() { }
}
