/*
 * Plays several runs of the program on Windows within one process. The first to initialize listens
 * on a pipe; a later one sends its link there, brings the first to the front and is told to quit.
 * Windows stands in for both the native library and the player, and runs that share a queue can
 * reach each other. Initialize comes before links are taken out, and the order in which the runs
 * initialize decides who is first.
 */
namespace Vantora.Tests.Runtime;

using Vantora.Runtime;

public sealed class WindowsDeepLinkTests
{
    const string Link = "vantora15768fbc://close?token=secret";

    [Fact]
    public void The_first_run_takes_the_links_of_the_later_ones()
    {
        using var engine = new RunningEngine();
        var pipe = new Queue<string>();
        var (first, second) = (new Windows(pipe), new Windows(pipe, Link));
        // One object fills both roles, so its counters show everything that a run did.
        using var running = new WindowsDeepLinkRuntime(first, first);
        using var started = new WindowsDeepLinkRuntime(second, second);

        Assert.False(running.Initialize().ShouldQuitCurrentProcess);
        Assert.False(running.TryDequeuePendingUrl(out _));
        Assert.True(started.Initialize().ShouldQuitCurrentProcess);
        // Asking again gives the same answer without doing the work twice, as the ones below show.
        Assert.True(started.Initialize().ShouldQuitCurrentProcess);

        Assert.True(running.TryDequeuePendingUrl(out var url));
        Assert.Equal(Link, url);
        Assert.Equal((1, 1, 1), (first.Restored, second.BroughtForward, second.Registered));
        Assert.DoesNotContain(engine.Lines, line => line.Contains("secret"));
    }

    [Fact]
    public void Without_the_library_a_run_keeps_its_own_link()
    {
        using var engine = new RunningEngine();
        // The path comes before the link on the command line and has to be passed over. The
        // separate queues leave the runs no way to reach each other.
        var (first, second) = (new Windows([]), new Windows([], @"C:\save.txt", Link));
        using var running = new WindowsDeepLinkRuntime(new WindowsDeepLinkNative(), first);
        using var started = new WindowsDeepLinkRuntime(new WindowsDeepLinkNative(), second);
        running.Initialize();

        // The link couldn't be sent, so this run must go on and offer the link itself, or it would
        // be lost.
        Assert.False(started.Initialize().ShouldQuitCurrentProcess);
        Assert.True(started.TryDequeuePendingUrl(out var url));
        Assert.Equal(Link, url);
        Assert.Contains(engine.Lines, line => line.Contains("forward failed; falling back to local handling."));
    }

    [Fact]
    public void After_the_first_run_has_ended_the_next_one_takes_the_links()
    {
        using var engine = new RunningEngine();
        var (first, second, third) = (new Windows([]), new Windows([]), new Windows([]));
        using var running = new WindowsDeepLinkRuntime(first, first);
        using var beside = new WindowsDeepLinkRuntime(second, second);
        using var next = new WindowsDeepLinkRuntime(third, third);
        running.Initialize();
        // Starts while the first run still has the place, so it doesn't listen, and it doesn't
        // step in later either. The run that initializes after the end does.
        beside.Initialize();
        running.Dispose();
        next.Initialize();
        Assert.Equal((true, false, true), (first.IsListening, second.IsListening, third.IsListening));
    }

    [Fact]
    public void Elsewhere_it_does_nothing()
    {
        var elsewhere = new Windows([], Link) { IsWindowsPlayerRuntime = false };
        using var runtime = new WindowsDeepLinkRuntime(elsewhere, elsewhere);
        Assert.False(runtime.Initialize().ShouldQuitCurrentProcess);
        // The link on the command line is ignored too, and no scheme is registered.
        Assert.False(runtime.TryDequeuePendingUrl(out _));
        Assert.Equal(0, elsewhere.Registered);
    }

    sealed class Windows(Queue<string> pipe, params string[] arguments) : IWindowsDeepLinkNative, IWindowsPlayer
    {
        public int Registered { get; private set; }
        public int Restored { get; private set; }
        public int BroughtForward { get; private set; }
        public bool IsListening { get; private set; }
        public bool IsWindowsPlayerRuntime { get; init; } = true;
        /// <summary>
        /// The program's own name comes first, followed by the arguments.
        /// </summary>
        public IReadOnlyList<string> CommandLine { get; } = ["game.exe", .. arguments];

        public void RestorePlayerWindow() => Restored++;
        public void BringRunningInstanceToForeground() => BroughtForward++;
        public bool StartPipeServer(string pipeName) => IsListening = true;
        /// <summary>
        /// Takes from the queue that SendPipeMessage of another run fills, so a message is there at
        /// once and is read only once.
        /// </summary>
        public bool TryDequeuePipeMessage(out string payload) => pipe.TryDequeue(out payload!);
        public string ReadLastError() => "";

        public ProtocolStatus EnsureProtocolRegistration(string scheme, string executablePath)
        {
            Registered++;
            return ProtocolStatus.Updated;
        }

        public bool SendPipeMessage(string pipeName, string payload, uint timeoutMs)
        {
            pipe.Enqueue(payload);
            return true;
        }

        public void StopPipeServer()
        {
        }
    }
}
