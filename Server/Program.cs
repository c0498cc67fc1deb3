using System.Globalization;
using System.Runtime.InteropServices;
using CopperKettle.Backend;

// Beside the program, or where the project's own folder is.
var content = new[] { Path.Combine(AppContext.BaseDirectory, "Content"), "Content" }.First(folder => Directory.Exists(folder) || folder == "Content");

string? Option(string name) => Array.IndexOf(args, name) is var at and >= 0 && at + 1 < args.Length ? args[at + 1] : null;

if (args.Contains("--help"))
{
    Console.WriteLine("CopperKettle.Server [--data FOLDER] [--content FOLDER] [--port NUMBER]");
    return;
}

await using var server = LocalServer.Start(new()
{
    DataFolder = Option("--data") ?? DataFolder.Default(),
    ContentFolder = Option("--content") ?? Path.GetFullPath(content),
    Port = Option("--port") is { } port ? int.Parse(port, CultureInfo.InvariantCulture) : null,
});

var end = new TaskCompletionSource();
void End(PosixSignalContext signal)
{
    // We end by ourselves, after the last answer.
    signal.Cancel = true;
    end.TrySetResult();
}
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
// Whoever has read the address may ask it to end.
Console.WriteLine(server.Address);
await end.Task;
