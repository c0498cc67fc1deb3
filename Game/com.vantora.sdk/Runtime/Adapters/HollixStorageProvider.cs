namespace Vantora.Runtime;

using Hollix;
using Vantora.Core;

/// <summary>The SDK's texts lie beside the game's own preferences, which write every change at once.</summary>
public sealed class HollixStorageProvider : IStorageProvider
{
    public bool Exists(string key) => Preferences.Has(key);
    public string? GetString(string key, string? defaultValue) => Preferences.Has(key) ? Preferences.Get(key) : defaultValue;
    public void SetString(string key, string? value) => Preferences.Set(key, value ?? "");
    public void Delete(string key) => Preferences.Delete(key);

    public void Save()
    {
    }
}
