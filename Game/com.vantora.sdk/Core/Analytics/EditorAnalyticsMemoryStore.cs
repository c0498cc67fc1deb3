namespace Vantora.Analytics;

/// <summary>For tools around the game: what happens there is forgotten with them.</summary>
public sealed class EditorAnalyticsMemoryStore : AnalyticsStore
{
    private protected override void PersistStore()
    {
    }
}
