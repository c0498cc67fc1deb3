namespace CopperKettle.Workbench;

using System.Diagnostics;
using System.Reflection;
using System.Text.Json;
using CopperKettle.Hosting;
using CopperKettle.Trying;
using Hollix;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSDecoration;
using NSDecoration.Save;
using NSLocalization.View;
using NSServer;

/// <summary>What saving costs the player, and what reading the tables costs beside the mere reading of their files.</summary>
static class SavingFigures
{
    const int FullProfile = 500_000;

    public static readonly Measurement[] All =
    [
        new("save-500k-main-ms", "ms", 4, SaveFullProfile),
        new("tables-load-ratio", "", 2, LoadTables),
    ];

    /// <summary>The part of a save that the player's picture waits for; of fifty saves only two take longer.</summary>
    static double SaveFullProfile()
    {
        using var game = HeadlessGame.Start("late").OpenShop();
        var decorations = DecorationRepository.Instance.GetAll();
        var stored = Profile.Instance.ProfileData!.Decorations;
        for (var i = 0; Json.WriteBytes(Profile.Instance.ProfileData!).Length < FullProfile; i++)
            for (var some = 0; some < 100; some++) stored.AddToOutOfShop(new DecorationInstance(decorations[i % decorations.Length], new Tile(0, 0)));
        var times = new List<double>();
        for (var i = 0; i < 60; i++)
        {
            var start = Stopwatch.GetTimestamp();
            Server.Instance.SavePlayerProfile();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            game.Until(() => GameHost.IsSaved, "the end of saving");
        }
        return times.Skip(10).Order().ElementAt(47);
    }

    sealed class PlainTable<T>
    {
        public T[] repository = [];
    }

    /// <summary>From the downloaded texts to rows that the game can ask, beside reading the same texts from files into plain classes.</summary>
    static double LoadTables()
    {
        using var game = HeadlessGame.Start().OpenShop();
        using var web = new HttpClient { BaseAddress = new Uri(game.Server.Address, "StreamingAssets/") };
        var bundle = web.GetStringAsync(Server.RepositoryData).Result;
        string[] languages = [.. FontPackages.Instance.AllLanguages.Select(l => web.GetStringAsync($"Localization/Localization_{l}.json").Result)];
        var tables = Scenes.All<Component>(includeInactive: true).Where(c => IsTable(c.GetType())).ToArray();

        var folder = Directory.CreateTempSubdirectory("copper-kettle-").FullName;
        var files = new List<(string File, Type Table)>();
        void Add(string text, Type row)
        {
            var file = Path.Combine(folder, $"{files.Count}.json");
            File.WriteAllText(file, text);
            files.Add((file, typeof(PlainTable<>).MakeGenericType(row)));
        }
        foreach (var table in tables)
            if (Server.GetData(PathOf(table)) is { Length: > 0 } text) Add(text, table.GetType().BaseType!.GetGenericArguments()[1]);
        foreach (var text in languages) Add(text, typeof(KeyStringPair));

        var options = new JsonSerializerOptions { IncludeFields = true };
        var plain = Bench.Time(() =>
        {
            foreach (var (file, table) in files) JsonSerializer.Deserialize(File.ReadAllText(file), table, options);
        });
        var ours = Bench.Time(() =>
        {
            Server.CacheRepositories(bundle);
            foreach (var table in tables) table.Enabled = false;
            // Enabled again, they read their text.
            foreach (var table in tables) table.Enabled = true;
            foreach (var text in languages) LocalizationRepository.Instance.LoadFromJsonString(text);
        });
        Directory.Delete(folder, recursive: true);
        return ours / plain;
    }

    static bool IsTable(Type type) => type.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(JsonRepository<,>);

    static string PathOf(Component table) =>
        (string)table.GetType().GetMethod("JsonFile", BindingFlags.Instance | BindingFlags.NonPublic)!.Invoke(table, null)!;
}
