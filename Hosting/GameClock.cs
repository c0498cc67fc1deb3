namespace CopperKettle.Hosting;

using Hollix;

/// <summary>The time of a game that is stepped by hand: it passes with the frames, on the server as well.</summary>
public sealed class GameClock(DateTime start) : TimeProvider
{
    public override DateTimeOffset GetUtcNow() => new(start.AddSeconds(FrameTime.UnscaledNow), TimeSpan.Zero);
}
