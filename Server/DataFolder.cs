namespace CopperKettle.Backend;

using Microsoft.Data.Sqlite;

/// <summary>Where a player's data lives on this computer.</summary>
public static class DataFolder
{
    const string Name = "CopperKettle";
    const int NoSpaceOnUnix = 28, NoSpaceOnWindows = unchecked((int)0x80070070), InUseOnWindows = unchecked((int)0x80070020);

    public static string Default()
    {
        if (OperatingSystem.IsWindows()) return Path.Combine(Special(Environment.SpecialFolder.LocalApplicationData), Name);
        var home = Special(Environment.SpecialFolder.UserProfile);
        if (OperatingSystem.IsMacOS()) return Path.Combine(home, "Library", "Application Support", Name);
        var configured = Environment.GetEnvironmentVariable("XDG_DATA_HOME");
        var data = Path.IsPathRooted(configured) ? configured : Path.Combine(home, ".local", "share");
        return Path.Combine(data, "copper-kettle");
    }

    /// <summary>Only the player can read it: it holds logins.</summary>
    public static void Create(string folder)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    /// <summary>Whoever tells the player why it can't start has words for that.</summary>
    public static bool IsFull(Exception error) => error is SqliteException { SqliteErrorCode: Database.Full } or IOException { HResult: NoSpaceOnUnix or NoSpaceOnWindows };

    /// <summary>Another program has held a file for longer than the game could wait.</summary>
    public static bool IsInUse(Exception error) => error is SqliteException { SqliteErrorCode: Database.Busy } or IOException { HResult: InUseOnWindows };

    static string Special(Environment.SpecialFolder folder) =>
        Environment.GetFolderPath(folder, Environment.SpecialFolderOption.DoNotVerify);
}
