namespace Vantora.Interop;

using Vantora.Core;
using Vantora.Runtime;

/// <summary>
/// Links that the system opened with the game, one file each. The game that runs takes them; a second one that was only
/// started for its link hands it over and ends.
/// </summary>
public sealed class DesktopDeepLinks(string folder) : IJavaStandIn
{
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(2);

    public object? Call(string method, object?[] args) => method switch
    {
        "consume" => Consume(),
        _ => throw new JavaException($"The deep-link store has no '{method}'."),
    };

    /// <summary>Before anything else starts. True when a running game took the link: this program has nothing left to do.</summary>
    public static bool HandOver(string[] arguments, string dataFolder)
    {
        var scheme = DeepLinkSchemeUtility.Compute(RuntimeApplicationIdentifierProvider.GetCurrent()) + "://";
        if (arguments.FirstOrDefault(argument => argument.StartsWith(scheme, StringComparison.OrdinalIgnoreCase)) is not { } link)
            return false;
        var file = Path.Combine(FolderIn(dataFolder), $"{DateTime.UtcNow.Ticks:D20}.link");
        PrivateFile.Write(file, link);
        return SpinWait.SpinUntil(() => !File.Exists(file), s_patience);
    }

    public static string FolderIn(string dataFolder) => Path.Combine(dataFolder, "deeplinks");

    string Consume()
    {
        if (!Directory.Exists(folder) || Directory.EnumerateFiles(folder, "*.link").Min(StringComparer.Ordinal) is not { } oldest)
            return "";
        try
        {
            var link = File.ReadAllText(oldest);
            File.Delete(oldest);
            return link;
        }
        catch (IOException error)
        {
            throw new JavaException(error.Message);
        }
    }
}
