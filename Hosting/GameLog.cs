namespace CopperKettle.Hosting;

using Hollix;

/// <summary>Keeps the log of the last two runs with the player's things; the terminal shows only what went wrong.</summary>
public static class GameLog
{
    public static void Keep(string folder)
    {
        var file = Path.Combine(folder, "game.log");
        try
        {
            if (File.Exists(file)) File.Move(file, Path.Combine(folder, "game.previous.log"), overwrite: true);
            // A second window moves it away while the first one goes on writing.
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, Share = FileShare.Read | FileShare.Delete };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            Log.Output = TextWriter.Synchronized(new StreamWriter(file, options) { AutoFlush = true });
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[GameLog] The log can't be kept: {error.Message}");
            return;
        }
        Log.Written += line =>
        {
            if (line.Level >= LogLevel.Error) Tell($"error: {line.Text}");
        };
    }

    /// <summary>On the terminal, which may be a file on the disk that is full.</summary>
    public static void Tell(string text)
    {
        try
        {
            Console.Error.WriteLine(text);
        }
        catch (IOException)
        {
        }
    }
}
