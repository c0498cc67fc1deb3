namespace Vantora.Core;

using System.Text;

/// <summary>A file that nobody else may read and that is always whole: the old one or the new one, never half of either.</summary>
public static class PrivateFile
{
    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public static void Write(string path, ReadOnlySpan<byte> contents)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);

        // A second window of the game may be writing the same file.
        var temporary = $"{path}.{Environment.ProcessId}.tmp";
        File.Delete(temporary);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(temporary, options)) file.Write(contents);
            BusyFile.WhenFree(() => File.Move(temporary, path, overwrite: true));
        }
        catch
        {
            TryDelete(temporary);
            throw;
        }
    }

    /// <summary>Tidying up never throws: another program may be reading the file, and what it was made for is done or has failed already.</summary>
    public static void TryDelete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
    }
}
