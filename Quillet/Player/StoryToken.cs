namespace Quillet;

/// <summary>What a command is told while it runs: that the player doesn't want to wait, or that the story is over.</summary>
public sealed class StoryToken(Func<bool> isSkipping)
{
    /// <summary>The reader is ready for more.</summary>
    public bool IsTapped { get; private set; }

    public bool IsCanceled { get; private set; }
    /// <summary>The player tapped, or skips.</summary>
    public bool CompletesAtOnce => IsCanceled || IsTapped || isSkipping();
    public bool IsSkipping => isSkipping();

    internal void Tap() => IsTapped = true;
    /// <summary>From here on only another tap counts.</summary>
    public void ForgetTap() => IsTapped = false;
    internal void Cancel() => IsCanceled = true;

    /// <summary>Looks once a frame. The end of the story ends the command.</summary>
    public async Task Until(Func<bool> condition)
    {
        while (!condition())
        {
            await MainThread.NextFrame();
            if (IsCanceled) throw new OperationCanceledException();
        }
    }

    /// <summary>Of the game's time; less when the player doesn't want to wait.</summary>
    public Task Seconds(float seconds)
    {
        var end = FrameTime.Now + seconds;
        return Until(() => CompletesAtOnce || FrameTime.Now >= end - 1e-6);
    }

    /// <summary>As long as the tween runs; it jumps to its end when the player doesn't want to wait.</summary>
    public async Task For(Tween tween)
    {
        await Until(() => !tween.IsActive || CompletesAtOnce);
        tween.Complete();
    }
}
