namespace CopperKettle.Backend;

using System.Globalization;
using System.Text;

/// <summary>Files that hold secrets: readable by their owner only, and never half written.</summary>
static class PrivateFile
{
    public static FileStream Open(string path, FileMode mode, FileShare share = FileShare.Read)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.Write, Share = share };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new FileStream(path, options);
    }

    /// <summary>False when the file is there already and isn't to be replaced.</summary>
    public static bool Write(string path, string text, bool replace)
    {
        var draft = $"{path}.{Guid.NewGuid():N}.new";
        try
        {
            using (var file = Open(draft, FileMode.CreateNew))
            {
                file.Write(Encoding.UTF8.GetBytes(text));
                file.Flush(flushToDisk: true);
            }
            var isWritten = false;
            BusyFile.WhenFree(() =>
            {
                isWritten = replace || !File.Exists(path);
                if (isWritten) File.Move(draft, path, replace);
            });
            return isWritten;
        }
        finally
        {
            TryDelete(draft);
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

    /// <summary>A damaged file is kept beside the new one: it may still be of use. None when it is missing.</summary>
    /// <param name="companion">The end of another file's name that belongs to it.</param>
    public static string? SetAside(string path, string companion = "")
    {
        var aside = string.Create(CultureInfo.InvariantCulture, $"{path}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss-fff}");
        // Even a folder may stand in a file's place.
        if (companion != "" && Path.Exists(path + companion)) Directory.Move(path + companion, aside + companion);
        if (!Path.Exists(path)) return null;
        Directory.Move(path, aside);
        return aside;
    }
}
