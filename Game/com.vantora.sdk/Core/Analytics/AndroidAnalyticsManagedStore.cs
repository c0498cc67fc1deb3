namespace Vantora.Analytics;

using System.Text.Json;
using Vantora.Core;

/// <summary>
/// A store in one small file. The copy in memory holds; every change replaces the whole file.
/// One object a file: a second one would overwrite what the first wrote.
/// </summary>
public sealed class AndroidAnalyticsManagedStore : AnalyticsStore
{
    readonly string _storePath;

    /// <summary>Fails on a damaged file; <see cref="OpenOrReplace"/> doesn't.</summary>
    public AndroidAnalyticsManagedStore(string storePath)
    {
        if (string.IsNullOrWhiteSpace(storePath))
            throw new ArgumentException("Android analytics store path is required.", nameof(storePath));
        _storePath = storePath;
        Content = LoadStore(storePath);
    }

    /// <summary>Starts empty when the file can't be understood, and keeps that one beside the new one.</summary>
    public static AndroidAnalyticsManagedStore OpenOrReplace(string storePath)
    {
        try
        {
            return new AndroidAnalyticsManagedStore(storePath);
        }
        catch (JsonException)
        {
            File.Move(storePath, storePath + ".damaged", overwrite: true);
            return new AndroidAnalyticsManagedStore(storePath);
        }
    }

    static PersistedStore LoadStore(string storePath)
    {
        var store = File.Exists(storePath) ? AnalyticsJson.Read<PersistedStore>(File.ReadAllText(storePath)) : null;
        store ??= new PersistedStore();
        // Another hand may have left nulls in the file.
        store.SystemEntries = [.. (store.SystemEntries ?? []).Where(entry => entry != null)];
        store.PendingMessages = [.. (store.PendingMessages ?? []).Where(message => message != null)];
        return store;
    }

    private protected override void PersistStore() => PrivateFile.Write(_storePath, AnalyticsJson.Write(Content));
}
