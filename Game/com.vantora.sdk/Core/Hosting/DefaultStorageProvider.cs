namespace Vantora.Core;

using System.Globalization;
using System.Text;

/// <summary>A small text file, read once: one "key=value" a line, both escaped.</summary>
public sealed class DefaultStorageProvider : IStorageProvider
{
    private readonly Lock _gate = new();
    private readonly string _storagePath;
    private readonly Dictionary<string, string> _cache = new(StringComparer.Ordinal);

    public DefaultStorageProvider(IRuntimeInfoProvider? runtimeInfoProvider)
    {
        _storagePath = Path.Combine(runtimeInfoProvider?.PersistentDataPath ?? AppContext.BaseDirectory, "sdk-storage.txt");
        if (!File.Exists(_storagePath)) return;
        foreach (var line in File.ReadLines(_storagePath, Encoding.UTF8))
        {
            var split = line.IndexOf('=');
            if (split > 0) _cache[Uri.UnescapeDataString(line[..split])] = Uri.UnescapeDataString(line[(split + 1)..]);
        }
    }

    public bool Exists(string key)
    {
        lock (_gate) return _cache.ContainsKey(key);
    }

    public string? GetString(string key, string? defaultValue)
    {
        lock (_gate) return _cache.GetValueOrDefault(key, defaultValue!);
    }

    public void SetString(string key, string? value)
    {
        lock (_gate) _cache[key] = value ?? "";
    }

    public void Delete(string key)
    {
        lock (_gate) _cache.Remove(key);
    }

    public void Save()
    {
        lock (_gate)
        {
            var text = new StringBuilder();
            foreach (var (key, value) in _cache) text.AppendLine(CultureInfo.InvariantCulture, $"{Uri.EscapeDataString(key)}={Uri.EscapeDataString(value)}");
            PrivateFile.Write(_storagePath, [.. Encoding.UTF8.Preamble, .. Encoding.UTF8.GetBytes(text.ToString())]);
        }
    }
}
