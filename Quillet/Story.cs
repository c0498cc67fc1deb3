namespace Quillet;

using Quillet.View;

/// <summary>
/// Tells stories: what its scripts can use, and the screen on which they are seen. A game starts it once, plays scripts by their
/// names, and hears when they end.
/// </summary>
public sealed class Story
{
    static Story? current;

    Story(StoryScreen screen)
    {
        Screen = screen;
        Localization = new StoryLocalization(Variables);
        Player = new ScriptPlayer(this);
        screen.Begin(this);
        Audio = new StoryAudio(this);
        Spawns = new StorySpawns(screen.Effects);
    }

    /// <summary>None before the start, and after its screen was destroyed.</summary>
    public static Story? Current => current is { Screen.IsAlive: true } ? current : null;
    /// <summary>Comes before the first command of the first script.</summary>
    public static event Action? Started;

    public StorySettings Settings { get; set; } = new();
    public StoryScreen Screen { get; }
    public Stage Stage => Screen.Stage;
    public StoryVariables Variables { get; } = new();
    public StoryLocalization Localization { get; }
    public StoryAudio Audio { get; }
    public StorySpawns Spawns { get; }
    public StoryLog Log { get; } = new();
    public ScriptPlayer Player { get; }

    /// <summary>On the story screen of the loaded scene, which may be hidden.</summary>
    public static Story Start()
    {
        if (Current is { } running) return running;
        var screen = Scenes.Find<StoryScreen>(includeInactive: true) ?? throw new InvalidOperationException("The scene has no story screen.");
        current = new Story(screen);
        Started?.Invoke();
        return current;
    }

    /// <summary>Ends what plays without a word and clears the stage, at once. Variables that begin with "G_" stay.</summary>
    public void Reset()
    {
        Player.Cancel();
        Spawns.Reset();
        Audio.Reset();
        Variables.Reset();
        Log.Reset();
        Screen.Clear();
    }
}
