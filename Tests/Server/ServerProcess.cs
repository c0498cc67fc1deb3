namespace CopperKettle.Backend.Tests;

using System.Diagnostics;

/// <summary>The server as its own program, so that it can be killed.</summary>
sealed class ServerProcess(Process process) : IDisposable
{
    public static async Task<ServerProcess> Run(House house)
    {
        var process = Process.Start(new ProcessStartInfo("dotnet",
            [typeof(LocalServer).Assembly.Location, "--data", house.Data, "--content", house.Content, "--port", "0"])
        { RedirectStandardOutput = true })!;
        var server = new ServerProcess(process);
        house.Address = new Uri((await process.StandardOutput.ReadLineAsync())!);
        return server;
    }

    public void Kill() => process.Kill();

    /// <summary>Asks it to end, and tells how it did.</summary>
    public async Task<int> End()
    {
        using var kill = Process.Start("kill", ["-TERM", $"{process.Id}"]);
        await process.WaitForExitAsync();
        return process.ExitCode;
    }

    public void Dispose()
    {
        process.Kill();
        process.Dispose();
    }
}
