namespace Quillet;

/// <summary>Goes through a script, command by command.</summary>
public sealed class ScriptPlayer(Story story)
{
    /// <summary>So many commands may run in one frame; more are a circle without a way out.</summary>
    const int MostInFrame = 1000;

    readonly Stack<int> returns = new();
    Script? script;
    StoryToken? token;
    int next;

    /// <summary>The script came to its end. Not told when another one, or nothing, takes its place.</summary>
    public event Action? Stopped;

    public bool IsPlaying => token != null;
    /// <summary>Nothing waits for the player but questions.</summary>
    public bool IsSkipping { get; set; }
    public Command? Next => script?.Commands.ElementAtOrDefault(next);
    public IEnumerable<string> Labels => script?.Labels.Keys ?? [];

    /// <summary>Returns when the script is ready; its first command runs in the next frame. An unknown or broken one throws.</summary>
    public async Task LoadAndPlay(string name)
    {
        var loaded = await StoryFiles.LoadScript(name);
        await story.Localization.Open(name);
        var places = loaded.Commands.OfType<Background>().Select(command => command.Place).Distinct().ToArray();
        await story.Stage.Prepare(places.Take(1));
        Cancel();
        (script, next, IsSkipping) = (loaded, 0, false);
        _ = story.Stage.Prepare(places.Skip(1));
        _ = Play(loaded, token = new StoryToken(() => IsSkipping));
    }

    async Task Play(Script playing, StoryToken now)
    {
        var (frame, ran) = (0L, 0);
        try
        {
            await MainThread.NextFrame();
            while (!now.IsCanceled && next < playing.Commands.Count)
            {
                var command = playing.Commands[next++];
                now.ForgetTap();
                await Run(playing, command, now);
                if (frame != FrameTime.Frame) (frame, ran) = (FrameTime.Frame, 0);
                if (++ran % MostInFrame == 0) await MainThread.NextFrame();
            }
        }
        catch (Exception) when (now.IsCanceled)
        {
            // What it worked on may be gone with the story.
            return;
        }
        if (now.IsCanceled) return;
        token = null;
        Stopped?.Invoke();
    }

    async Task Run(Script playing, Command command, StoryToken now)
    {
        try
        {
            await command.Run(story, now);
        }
        catch (Exception error) when (!now.IsCanceled)
        {
            Log.Warning($"[Quillet] {playing.Name}.story:{command.Line}: {error.Message}");
        }
    }

    /// <summary>What runs now is finished at once; the reader is ready for more.</summary>
    public void Tap() => token?.Tap();

    /// <summary>In braces: to the label that a variable names.</summary>
    public void GoTo(string label)
    {
        var name = ScriptReader.IsFromVariable(label) ? Expression.ToText(story.Variables.Get(label[1..^1])) : label;
        next = script!.Labels.TryGetValue(name, out var at) ? at : throw new InvalidOperationException($"there is no label '{name}'");
    }

    public void Call(string label)
    {
        var back = next;
        GoTo(label);
        returns.Push(back);
    }

    public void Return() => next = returns.TryPop(out var back) ? back : throw new InvalidOperationException("nothing called this part");
    public void End() => next = int.MaxValue;

    /// <summary>Ends it without a word.</summary>
    internal void Cancel()
    {
        token?.Cancel();
        (token, script, IsSkipping) = (null, null, false);
        returns.Clear();
    }
}
