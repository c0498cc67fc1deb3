namespace CopperKettle.Tests.Stories;

using NSQuillet;
using NSSound.View;
using Quillet;
using Quillet.View;

/// <summary>Somebody who reads stories.</summary>
public abstract class StoryGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("stories-").FullName;

    protected HeadlessGame Game { get; }
    protected List<string> Heard { get; }

    protected StoryGame(string language = "en")
    {
        Game = HeadlessGame.Start("rich", language: language).OpenShop();
        Heard = StoryListener.Attach();
    }

    protected static Story Story => Story.Current!;
    /// <summary>The shop is seen, and its own music is heard.</summary>
    protected static bool IsShopOpen => Camera.Main is { Enabled: true } && Scenes.Find<SoundView>()!.Object.All<AudioSource>().Any(source => source is { Music: true, IsPlaying: true });
    protected bool IsTold => Game.IsShown("StoryScreen");

    protected void Play(string name)
    {
        QuilletController.Instance.StartStory(name, isCancelable: true);
        Game.Until(() => IsTold, $"the beginning of {name}");
    }

    /// <summary>A script of the test's own.</summary>
    protected void PlayText(string script, string german = "")
    {
        Write(script, german);
        Play("Test");
    }

    protected void Write(string script, string german = "")
    {
        Directory.CreateDirectory(Path.Combine(folder, "Scripts"));
        Directory.CreateDirectory(Path.Combine(folder, "Localization", "de"));
        File.WriteAllText(Path.Combine(folder, "Scripts", "Test.story"), script);
        File.WriteAllText(Path.Combine(folder, "Localization", "de", "Test.txt"), german);
        StoryFiles.Index(folder);
    }

    /// <summary>Until the end, always with the first answer.</summary>
    protected List<string> Read(Action readOn, Action<ChoiceButton> answer, Action<int>? betweenLines = null)
    {
        var read = new List<string>();
        for (var turns = 0; IsTold && turns < 500; turns++)
        {
            if (Story.Screen.Choices.IsOpen)
            {
                Game.Run(0.5);
                answer(Scenes.All<ChoiceButton>().First());
                Game.Run(0.7);
                continue;
            }
            if (Game.IsShown("StoryScreen/textBox") && Game.Text("StoryScreen/textBox/text") is var line && read.LastOrDefault() != line)
            {
                read.Add(line);
                betweenLines?.Invoke(read.Count);
            }
            readOn();
            Game.Run(0.1);
        }
        Assert.False(IsTold, "The story never ended.");
        return read;
    }

    public virtual void Dispose()
    {
        StoryFiles.Index(Path.Combine(App.ContentFolder, "Story"));
        Game.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}

/// <summary>Writes down what the controller tells.</summary>
sealed class StoryListener : NSCopperKettle.Base.IObserver
{
    readonly List<string> heard = [];

    public static List<string> Attach()
    {
        var listener = new StoryListener();
        QuilletController.Instance.Attach(listener);
        return listener.heard;
    }

    [NSCopperKettle.Base.ObserverMethod] void OnStoryLoadStarted(string name) => heard.Add($"load {name}");
    [NSCopperKettle.Base.ObserverMethod] void OnStoryStarted(string name) => heard.Add($"start {name}");
    [NSCopperKettle.Base.ObserverMethod] void OnStoryCompleted(string name) => heard.Add($"end {name}");
    [NSCopperKettle.Base.ObserverMethod] void OnStoryCanceled(string name) => heard.Add($"cancel {name}");
    [NSCopperKettle.Base.ObserverMethod] void OnStoryLoadFailed(string name) => heard.Add($"fail {name}");
}
