namespace CopperKettle.Backend;

/// <summary>One line for each thing worth knowing. Never a token, a password or a request's content.</summary>
public static class ServerLog
{
    /// <summary>The host may send the lines to its own log.</summary>
    public static Action<string> Write { get; set; } = line => Console.Error.WriteLine(line);

    internal static void Warning(string text)
    {
        try
        {
            Write($"[Server] {text}");
        }
        catch (IOException)
        {
            // The terminal may be a file on the disk that is full. What the line tells of must not fail for that.
        }
    }
}
