namespace Hollix;

using System.Security.Cryptography;
using SkiaSharp;

/// <summary>Files of what takes long to make from a drawing's text, under the hash of that text. Without them it is only slower.</summary>
static class DrawingCache
{
    static string Folder => Path.Combine(App.CacheFolder, "drawings");

    /// <summary>Another version of the drawing library reads another form.</summary>
    public static string KeyOf(byte[] text) => $"{SkiaSharpVersion.Native.ToString(2)}-{Convert.ToHexString(SHA256.HashData(text).AsSpan(0, 16))}";

    public static bool Has(string name) => App.CacheFolder.Length > 0 && File.Exists(Path.Combine(Folder, name));

    public static SKData? Read(string name)
    {
        if (!Has(name)) return null;
        try
        {
            return SKData.Create(Path.Combine(Folder, name));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static void Keep(string name, SKData data) => Try(() =>
    {
        Directory.CreateDirectory(Folder);
        var file = Path.Combine(Folder, name);
        var unfinished = $"{file}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
        using (var stream = File.Create(unfinished)) data.SaveTo(stream);
        File.Move(unfinished, file, overwrite: true);
    });

    /// <param name="names">With * for any text.</param>
    public static void Forget(string names) => Try(() =>
    {
        if (!Directory.Exists(Folder)) return;
        foreach (var file in Directory.EnumerateFiles(Folder, names)) File.Delete(file);
    });

    static void Try(Action change)
    {
        if (App.CacheFolder.Length == 0) return;
        try
        {
            change();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[DrawingCache] {error.Message}");
        }
    }
}
