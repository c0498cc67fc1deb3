namespace NSServer;

using System.Runtime.CompilerServices;
using Vantora.Core;

/// <summary>
/// Pictures of the content server, kept on this computer for good: a changed picture needs a new name. An element that asks for
/// one picture after the other shows the last one, whatever arrives last.
/// </summary>
static class ServerPictures
{
    /// <summary>The link that each element asked for last.</summary>
    static readonly ConditionalWeakTable<RawImage, string> wishes = [];

    public static async System.Threading.Tasks.Task Load(string link, RawImage image, Action shown)
    {
        wishes.AddOrUpdate(image, link);
        if (FileOf(link) is not { } file)
        {
            Log.Error($"[ServerController] The picture '{link}' lies outside of the pictures' folder.");
            return;
        }
        var isKept = File.Exists(file);
        var request = await Web.Send(new WebRequest { Url = isKept ? Web.AddressOf(file) : Server.StreamingAssetsPath + link });
        if (!request.Succeeded)
        {
            Log.Warning($"[ServerController] {link}: {request.Error}");
            return;
        }
        Texture texture;
        try
        {
            texture = await System.Threading.Tasks.Task.Run(() => Texture.Decode(link, request.Answer));
        }
        catch (InvalidDataException error)
        {
            Log.Warning($"[ServerController] {link}: {error.Message}");
            if (!isKept) return;
            // It was damaged here, and the server has it whole.
            PrivateFile.TryDelete(file);
            if (IsWanted() && !File.Exists(file)) await Load(link, image, shown);
            return;
        }
        if (IsWanted())
        {
            image.Texture = texture;
            shown();
        }
        if (!isKept) Keep(file, link, request.Answer);

        bool IsWanted() => image.IsAlive && wishes.TryGetValue(image, out var latest) && latest == link;
    }

    /// <summary>What the element shows now is what it wants: a picture still on its way isn't.</summary>
    public static void Stay(RawImage image) => wishes.Remove(image);

    /// <summary>None for a link that would leave the folder: links come from downloaded tables.</summary>
    static string? FileOf(string link)
    {
        var folder = Path.GetFullPath(Path.Combine(App.DataFolder, "Pictures")) + Path.DirectorySeparatorChar;
        if (link.Length == 0 || Path.IsPathRooted(link)) return null;
        var file = Path.GetFullPath(Path.Combine(folder, link));
        return file.StartsWith(folder, StringComparison.Ordinal) ? file : null;
    }

    /// <summary>Under its name only when it is whole.</summary>
    static void Keep(string file, string link, byte[] data)
    {
        var partly = $"{file}.{Environment.ProcessId}.part";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(partly, data);
            File.Move(partly, file, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"SaveTexture failed for '{link}': {error.Message}");
            PrivateFile.TryDelete(partly);
        }
    }
}
