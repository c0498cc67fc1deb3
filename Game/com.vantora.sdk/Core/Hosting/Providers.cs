namespace Vantora.Core;

/// Texts under case-sensitive keys. Changes may stay in memory until Save.
public interface IStorageProvider
{
    bool Exists(string key);
    string? GetString(string key, string? defaultValue);
    void SetString(string key, string? value);
    void Delete(string key);
    void Save();
}

public interface IRuntimeInfoProvider
{
    bool IsEditor { get; }
    bool IsWebGl { get; }
    bool SupportsAccelerometer { get; }
    string? Platform { get; }

    /// A writable folder that survives restarts.
    string? PersistentDataPath { get; }
    string? ApplicationIdentifier { get; }

    /// The same for this device and application at every start.
    string? DeviceId { get; }
}

public enum SdkRuntimeMode
{
    Production = 0,
    Sandbox = 1,
}

public interface ISettingsProvider
{
    SdkRuntimeMode RuntimeMode { get; }

    /// Replaces the platform's own address; empty when it doesn't.
    string? Endpoint { get; }
    float WebViewZoom { get; }
}

/// Plain data objects to JSON and back; keys are the members' names.
public interface IJsonSerializer
{
    string Serialize(object? value);
    T? Deserialize<T>(string? raw);
}

public interface IBrowserLauncher
{
    void OpenUrl(string? url);
}
