namespace Vantora.Core;

/// <summary>Texts under case-sensitive keys. Changes may stay in memory until Save.</summary>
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

    /// <summary>A writable folder that survives restarts.</summary>
    string? PersistentDataPath { get; }
    string? ApplicationIdentifier { get; }

    /// <summary>The same for this device and application at every start.</summary>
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

    /// <summary>Replaces the platform's own address; empty when it doesn't.</summary>
    string? Endpoint { get; }
    float WebViewZoom { get; }
}

/// <summary>Plain data objects to JSON and back; keys are the members' names.</summary>
public interface IJsonSerializer
{
    string Serialize(object? value);
    T? Deserialize<T>(string? raw);
}

public interface IBrowserLauncher
{
    void OpenUrl(string? url);
}
