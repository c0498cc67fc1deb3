namespace CopperKettle.Workbench;

using System.Diagnostics;
using CopperKettle.Backend;
using CopperKettle.Hosting;
using Hollix;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSDecoration;
using NSDecoration.Save;
using NSServer;

/// <summary>
/// Kills the game at random moments while it starts, plays and saves. After each new start everything must be there that the server
/// had acknowledged, and whole.
/// </summary>
public static class KilledGames
{
    const int Players = 4;

    public static int Run(int times)
    {
        var mistakes = Task.WhenAll(Enumerable.Range(0, Players).Select(i => Kill((times + i) / Players, i))).Result.SelectMany(m => m).ToArray();
        foreach (var mistake in mistakes) Console.WriteLine(mistake);
        Console.WriteLine($"Killed {times} times, {mistakes.Length} times something was lost.");
        return mistakes.Length == 0 ? 0 : 1;
    }

    static async Task<List<string>> Kill(int times, int player)
    {
        var (mistakes, random) = (new List<string>(), new Random(player));
        var folder = Directory.CreateTempSubdirectory("copper-kettle-").FullName;
        var saved = 0;
        // The last game only looks what the one before has left.
        for (var game = 0; game <= times; game++)
        {
            using var program = Start(folder);
            var complaint = program.StandardError.ReadToEndAsync();
            // The first one has to get as far as a saved game. Later every fourth doesn't get through its start.
            var wait = game == 0 || game == times || game % 4 != 0 ? null : Killed(random.Next(1500));
            var (found, last) = (0, "");
            while (await program.StandardOutput.ReadLineAsync() is { } line)
            {
                last = line;
                var count = int.Parse(line.Split(' ')[1]);
                if (line.StartsWith("found") && count < saved) mistakes.Add($"Player {player}, game {game}: {saved} were saved, {count} are there.");
                saved = Math.Max(saved, count);
                if (found++ == (game == 0 ? 1 : 0)) wait ??= Killed(game == times ? 0 : random.Next(300));
            }
            if (wait == null)
            {
                mistakes.Add($"Player {player}, game {game} ended by itself after \"{last}\": {await complaint}");
                break;
            }
            await wait;

            async Task Killed(int milliseconds)
            {
                await Task.Delay(milliseconds);
                program.Kill();
            }
        }
        Directory.Delete(folder, recursive: true);
        return mistakes;
    }

    static Process Start(string folder) => Process.Start(new ProcessStartInfo("dotnet", [typeof(KilledGames).Assembly.Location, "play-until-killed", folder])
    {
        RedirectStandardOutput = true, RedirectStandardError = true,
    })!;

    // ---- the game that is killed

    sealed class Ear : IObserver
    {
        public bool IsSaved;
        [ObserverMethod] void OnSaveProfile() => IsSaved = true;
    }

    /// <summary>Does the same in two places of the profile over and over, saves, and tells how often it was.</summary>
    public static int Play(string folder)
    {
        var isNew = !Directory.EnumerateFileSystemEntries(folder).Any();
        var game = HeadlessGame.Start(isNew ? new PreparedPlayer() : null, folder: folder).OpenShop();
        var (wallet, stored, ear) = (CurrenciesController.Instance, DecorationController.Instance.Decorations, new Ear());
        var (scrolls, things) = (wallet.GetValue(ResearchScroll.Id), stored.OutOfShop.Count);
        if (scrolls != things) throw new InvalidDataException($"Half a save: {scrolls} scrolls, {things} decorations.");
        Console.WriteLine($"found {things}");
        ProfileController.Instance.Attach(ear);
        var decoration = DecorationRepository.Instance.GetFirst()!;
        while (true)
        {
            wallet.Put(ResearchScroll.ValueOf(1));
            stored.AddToOutOfShop(new DecorationInstance(decoration, new Tile(0, 0)));
            things++;
            Server.Instance.SavePlayerProfile();
            // Sometimes the next one sets out before the first has arrived.
            if (things % 3 == 0) continue;
            ear.IsSaved = false;
            game.Until(() => GameHost.IsSaved, "the end of saving");
            if (ear.IsSaved) Console.WriteLine($"saved {things}");
        }
    }
}
