namespace Hollix;

using System.Globalization;

/// <summary>Facts about this program and this computer, set by the host before the first scene.</summary>
public static class App
{
    public static string Identifier { get; set; } = "com.copperkettle.shop";
    public static string ProductName { get; set; } = "Copper Kettle";
    public static string Version { get; set; } = "1.0.0";
    public static bool IsDevelopment { get; set; }
    /// <summary>The game runs inside a developer's tool: nothing it does there is told to anybody outside.</summary>
    public static bool IsEditor { get; set; }
    /// <summary>A random name for this installation, kept by the host with the player's things; never the computer's own.</summary>
    public static string DeviceId { get; set; } = "";
    public static string Platform { get; } =
        OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";

    /// <summary>Where the player's things are kept.</summary>
    public static string DataFolder { get; set; } = "";
    /// <summary>What can be made again at any time.</summary>
    public static string CacheFolder { get; set; } = "";
    /// <summary>The game's content, read only.</summary>
    public static string ContentFolder { get; set; } = "";

    /// <summary>Two letters, of the computer's language; "zh-Hant" for traditional Chinese, which is written differently.</summary>
    public static string SystemLanguage { get; set; } = LanguageOf(CultureInfo.CurrentUICulture);

    public static string LanguageOf(CultureInfo culture)
    {
        const string traditional = "zh-Hant";
        for (var at = culture; at.Name.Length > 0; at = at.Parent)
            if (at.Name == traditional) return traditional;
        return culture.TwoLetterISOLanguageName;
    }

    /// <summary>The link that the system started this program with, where systems do so.</summary>
    public static string LaunchLink { get; set; } = "";
    /// <summary>A link into the game was opened while it ran. The host tells it.</summary>
    public static event Action<string>? LinkOpened;
    public static void OpenLink(string link) => LinkOpened?.Invoke(link);

    /// <summary>Opens a web address outside the game. Only absolute http and https addresses get this far.</summary>
    public static Action<Uri> Browser { get; set; } = _ => { };

    public static IClipboard Clipboard { get; set; } = new OwnClipboard();

    public static bool OpenUrl(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            Log.Warning("[App] Only http and https addresses are opened.");
            return false;
        }
        Browser(uri);
        return true;
    }

    /// <summary>Ends the program at the end of this frame, after everything that has to be saved is saved.</summary>
    public static void Quit() => Engine.Current?.AskToQuit();
}

public interface IClipboard
{
    string Text { get; set; }
}

/// <summary>Copies inside the game only.</summary>
sealed class OwnClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
