namespace Vantora.Core;

/// <summary>The settings that led to the platform last time: a file, or a storage key in a browser.</summary>
internal sealed class EndpointSettingsStore(
    ILogger? logger,
    IRuntimeInfoProvider? runtimeInfo,
    IStorageProvider? storage,
    IJsonSerializer? json,
    EndpointSettings endpointSettings)
{
    private IJsonSerializer Json => json ?? throw EndpointResolver.MissingSerializer();

    private IStorageProvider Storage => storage ??
        throw new InvalidOperationException("IStorageProvider is required for EndpointResolver storage operations.");

    private IRuntimeInfoProvider RuntimeInfo => runtimeInfo ??
        throw new InvalidOperationException("IRuntimeInfoProvider is required for EndpointResolver storage operations.");

    public APIConfig? Load() => RuntimeInfo.IsWebGl ? LoadFromStorage() : LoadFromFile();

    public void Save(APIConfig settings)
    {
        var inStorage = RuntimeInfo.IsWebGl;
        var serializer = Json;
        try
        {
            logger?.Info(inStorage ? "Endpoint settings: saving to key-value storage." : "Endpoint settings: saving to file.");
            var text = serializer.Serialize(settings);
            if (inStorage)
            {
                Storage.SetString(EndpointResolver.SDK_ENDPOINT_PREFS_KEY, text);
                Storage.Save();
            }
            else
            {
                CacheFile().Encrypt(text);
            }

            logger?.Info("Endpoint settings: save completed.");
        }
        catch (Exception error)
        {
            logger?.Error(error);
            logger?.Error(inStorage
                ? "Endpoint settings: save to key-value storage failed."
                : "Endpoint settings: save to encrypted file failed.");
        }
    }

    private APIConfig? LoadFromFile()
    {
        var file = CacheFile();
        if (!file.IsExist)
        {
            logger?.Warn("Endpoint settings: file not found.");
            return null;
        }

        if (Validate(file.Decrypt()) is { } settings) return settings;
        PrivateFile.TryDelete(file.Path);
        return null;
    }

    private APIConfig? LoadFromStorage()
    {
        logger?.Info("Endpoint settings: loading from key-value storage.");
        if (!Storage.Exists(EndpointResolver.SDK_ENDPOINT_PREFS_KEY)) return null;
        if (Validate(Storage.GetString(EndpointResolver.SDK_ENDPOINT_PREFS_KEY, "")) is { } settings) return settings;
        Storage.Delete(EndpointResolver.SDK_ENDPOINT_PREFS_KEY);
        Storage.Save();
        return null;
    }

    private APIConfig? Validate(string? text)
    {
        var settings = Parse(text);
        if (settings is null) logger?.Warn("Endpoint settings: validation failed.");
        else logger?.Info("Endpoint settings: validation succeeded.");
        return settings;
    }

    private APIConfig? Parse(string? text)
    {
        if (string.IsNullOrWhiteSpace(text))
        {
            logger?.Warn("Endpoint settings: source text empty.");
            return null;
        }

        var serializer = Json;
        try
        {
            if (serializer.Deserialize<APIConfig>(text) is { config.Length: > 0, login.Length: > 0 } settings)
            {
                RequireAddresses(settings.config, "config");
                RequireAddresses(settings.login, "login");
                return settings;
            }

            logger?.Warn("Endpoint settings: deserialization returned null.");
        }
        catch (Exception error)
        {
            logger?.Error(error);
            logger?.Warn("Endpoint settings: invalid payload removed: " + text);
        }

        return null;
    }

    private static void RequireAddresses(string[] urls, string kind)
    {
        // A bare path counts as an absolute file address on Unix, which no saved entry may be.
        foreach (var url in urls)
        {
            if (!Uri.TryCreate(url, UriKind.Absolute, out _) || url.StartsWith('/'))
                throw new FormatException($"Invalid {kind} URL: {url}");
        }
    }

    private EncryptedJsonFile CacheFile() => new(
        Path.Combine(RuntimeInfo.PersistentDataPath ?? "", EndpointResolver.SDK_ENDPOINT_CACHE_FILE_NAME),
        endpointSettings.CacheKey,
        endpointSettings.CacheIv,
        null);
}
