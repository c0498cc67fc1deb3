namespace CopperKettle.Workbench;

using System.Diagnostics;
using System.Globalization;
using CopperKettle.Backend;
using CopperKettle.Hosting;
using CopperKettle.Trying;
using Hollix;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSDecoration;
using NSDecoration.Save;
using NSIAP;
using NSPreregistration;
using NSServer;
using NSTutorial;
using NSVantora;

/// <summary>
/// Kills the game while it plays, buys and saves, just after the server acknowledged a save; now and then while it starts. After each new
/// start everything must be there that was acknowledged, and whole; and what was paid for, exactly once.
/// </summary>
public static class KilledGames
{
    const int Players = 4, MostSaves = 9, LatestKill = 100;
    const string Lost = "were saved, only";

    /// <param name="lying">The server acknowledges saves a moment before it writes them: the check must notice.</param>
    public static int Run(int times, bool lying)
    {
        var players = Task.WhenAll(Enumerable.Range(0, Players).Select(i => Kill((times + i) / Players, i, lying))).Result;
        var mistakes = players.SelectMany(player => player.Mistakes).ToArray();
        foreach (var mistake in mistakes) Console.WriteLine(mistake);
        Console.WriteLine($"Killed {times} times after {players.Sum(player => player.Saves)} acknowledged saves, {mistakes.Length} times something was lost.");
        if (!lying) return mistakes.Length == 0 ? 0 : 1;
        var isCaught = mistakes.Any(mistake => mistake.Contains(Lost));
        Console.WriteLine(isCaught ? "The lying server was caught." : "The lying server was not caught.");
        return isCaught ? 0 : 1;
    }

    static async Task<(List<string> Mistakes, int Saves)> Kill(int times, int player, bool lying)
    {
        var (mistakes, random) = (new List<string>(), new Random(player));
        var folder = Directory.CreateTempSubdirectory("copper-kettle-").FullName;
        var (saved, saves) = (0, 0);
        // The last game only looks what the one before has left.
        for (var game = 0; game <= times; game++)
        {
            using var program = Start(folder, lying);
            var complaint = program.StandardError.ReadToEndAsync();
            // The first one has to get as far as a saved game. Later some don't get through their start.
            var wait = game > 0 && game < times && game % 10 == 0 ? Killed(random.Next(1500)) : null;
            var (left, last) = (random.Next(1, MostSaves + 1), "");
            while (await program.StandardOutput.ReadLineAsync() is { } line)
            {
                last = line;
                var count = int.Parse(line.Split(' ')[1], CultureInfo.InvariantCulture);
                var isStart = line.StartsWith("found", StringComparison.Ordinal);
                if (isStart && count < saved) mistakes.Add($"Player {player}, game {game}: {saved} {Lost} {count} are there.");
                // What a lying server lost is told once.
                saved = isStart ? count : Math.Max(saved, count);
                if (isStart && game == times) wait ??= Killed(0);
                if (isStart) continue;
                saves++;
                if (--left == 0) wait ??= Killed(random.Next(LatestKill));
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
        return (mistakes, saves);
    }

    static Process Start(string folder, bool lying) => Process.Start(new ProcessStartInfo("dotnet", [typeof(KilledGames).Assembly.Location, "play-until-killed", folder, $"{lying}"])
    {
        RedirectStandardOutput = true,
        RedirectStandardError = true,
    })!;

    // ---- the game that is killed

    sealed class Ear : IObserver
    {
        public bool IsSaved;
        [ObserverMethod] void OnSaveProfile() => IsSaved = true;
    }

    const int Coins = 1_000_000;
    const string Bought = "Crystals 60";

    /// <summary>Does the same in two places of the profile over and over, buys now and then, saves, and tells how often it was.</summary>
    public static int Play(string folder, bool lying)
    {
        var isNew = !Directory.EnumerateFileSystemEntries(folder).Any();
        var game = HeadlessGame.Start(isNew ? new PreparedPlayer { Name = "Ada", Coins = Coins } : null, new Faults { AnswersSavesEarly = lying }, folder: folder).OpenShop();
        // Until then the store is closed, also for what was paid already.
        if (!TutorialController.Instance.TutorialHolder.IsFinished)
        {
            // Crystals are counted here, so none may come as a gift.
            PreregistrationController.Instance.PreregistrationHolder.Claim();
            TutorialController.Instance.FinishTutorial();
        }
        var (wallet, stored, ear) = (CurrenciesController.Instance, DecorationController.Instance.Decorations, new Ear());
        var (scrolls, things) = (wallet.GetValue(ResearchScroll.Id), stored.OutOfShop.Count);
        if (scrolls != things) throw new InvalidDataException($"Half a save: {scrolls} scrolls, {things} decorations.");
        CheckPurchases(game);
        Console.WriteLine($"found {things}");
        ProfileController.Instance.Attach(ear);
        var decoration = DecorationRepository.Instance.GetFirst()!;
        while (true)
        {
            wallet.Put(ResearchScroll.ValueOf(1));
            stored.AddToOutOfShop(new DecorationInstance(decoration, new Tile(0, 0)));
            things++;
            if (things % 5 == 0) Buy(game);
            Server.Instance.SavePlayerProfile();
            // Sometimes the next one sets out before the first has arrived.
            if (things % 3 == 0) continue;
            ear.IsSaved = false;
            game.Until(() => GameHost.IsSaved, "the end of saving");
            if (ear.IsSaved) Console.WriteLine($"saved {things}");
        }
    }

    static void Buy(HeadlessGame game)
    {
        while (game.IsShown("ItemsReceived/content")) Press(game, "ItemsReceived/content/continue");
        var before = CurrenciesController.Instance.GetValue(Crystal.Id);
        IAPController.Instance.StartBuyOffer(OfferRepository.Instance.GetByID(Bought)!);
        game.Until(() => game.IsShown("VantoraDialog/content"), "the question");
        Press(game, "VantoraDialog/confirmButton");
        game.Until(() => CurrenciesController.Instance.GetValue(Crystal.Id) > before, "what was bought");
    }

    /// <summary>Whatever the shop's life has put over it.</summary>
    static void Press(HeadlessGame game, string button)
    {
        game.Object(button).Require<Button>().Click();
        game.Run(0.05);
    }

    /// <summary>What an earlier game paid for and never got comes now, without a word.</summary>
    static void CheckPurchases(HeadlessGame game)
    {
        game.Until(() => Web.Running == 0 && GameHost.IsSaved, "the end of all requests");
        game.Run(0.1);
        game.Until(() => Web.Running == 0 && GameHost.IsSaved, "the end of all requests");
        var asking = VantoraController.GetOrCreate().RefreshUserAsync();
        game.Until(() => asking.IsCompleted, "the player's coins");
        var (paid, crystals) = (Coins - asking.Result!.Value.Coins, CurrenciesController.Instance.GetValue(Crystal.Id));
        var price = OfferRepository.Instance.GetByID(Bought)!.VcoinPrice;
        if (paid % price != 0 || crystals != paid / price * 60) throw new InvalidDataException($"Paid {paid} coins at {price} for {crystals} crystals.");
    }
}
