namespace Hollix.Tests;

public sealed class MainThreadTests
{
    /// <summary>Otherwise a test runner waits without end for what a game still awaits when its test is over.</summary>
    [Fact]
    public void What_the_game_awaits_is_the_games_own_and_nothing_else_is()
    {
        var runners = new SynchronizationContext();
        SynchronizationContext.SetSynchronizationContext(runners);
        using (var engine = new Engine())
        {
            SynchronizationContext.SetSynchronizationContext(new SynchronizationContext());
            engine.Step(1 / 60.0);
            Assert.Same(MainThread.Instance, SynchronizationContext.Current);
        }
        Assert.Same(runners, SynchronizationContext.Current);
    }
}
