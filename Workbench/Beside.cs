namespace CopperKettle.Workbench;

using System.Diagnostics;

/// <summary>One game runs per process, so more of them need more processes.</summary>
static class Beside
{
    /// <summary>Half of the processors do the drawing for the others.</summary>
    public static int Processes => Math.Max(1, Environment.ProcessorCount / 2);

    /// <summary>Runs a command of the workbench that many times, each with its own number, and hears what they say.</summary>
    /// <returns>How many broke off.</returns>
    public static int Run(Func<int, string[]> command, Action<string> hear) => Task.WhenAll(Enumerable.Range(0, Processes).Select(async number =>
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Beside).Assembly.Location, .. command(number)]) { RedirectStandardOutput = true })!;
        while (await process.StandardOutput.ReadLineAsync() is { } line)
            lock (hear) hear(line);
        await process.WaitForExitAsync();
        return process.ExitCode == 0 ? 0 : 1;
    })).Result.Sum();
}
