namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using NSAchievement.Model;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCraft;
using NSInventory;
using NSTutorial;

/// <summary>
/// Somebody new learns the shop and then comes every day, as often and as long as her kind of player does. Three lines a day say what that
/// day was like: whoever changes a value sees what becomes of the second week.
/// </summary>
static class PlayWeeks
{
    /// <summary>The minutes of a day's visits, which are spread over nine hours.</summary>
    static readonly Dictionary<string, int[]> players = new() { ["typical"] = [15, 15], ["short"] = [5], ["long"] = [30, 30, 30, 30] };
    const double FromFirstToLastVisit = 9;

    static readonly AchievementStat[] counted = [AchievementStat.GoldEarned, AchievementStat.ItemsSold, AchievementStat.QuestsCleared];

    /// <param name="seed">Her luck. Two runs differ by up to a fifth: only what both say is true.</param>
    public static int Run(string who, int days, int seed)
    {
        if (!players.TryGetValue(who, out var visits))
        {
            Console.WriteLine($"There are only these players: {string.Join(", ", players.Keys)}.");
            return 2;
        }
        using var game = HeadlessGame.Start("new", seed: seed).OpenShop();
        var newcomer = new Newcomer(game);
        while (!TutorialController.Instance.TutorialHolder.IsFinished) newcomer.Play();
        var known = Reached().ToHashSet();
        Console.WriteLine("day  level    gold  crystals  scrolls  sold  quests  idle  stuck  full  new");
        for (var day = 1; day <= days; day++)
        {
            var (before, made) = (counted.Select(Count).ToArray(), Made());
            var keepers = new List<Shopkeeper>();
            foreach (var minutes in visits)
            {
                if (keepers.Count > 0) ComeBack(game, TimeSpan.FromHours(FromFirstToLastVisit / (visits.Length - 1)));
                keepers.Add(new(game));
                keepers[^1].Visit(TimeSpan.FromMinutes(minutes));
            }
            Write(day, counted.Select((stat, i) => Count(stat) - before[i]).ToArray(), keepers, visits.Sum(), Reached().Where(known.Add));
            WriteStore([.. Made().Select((count, i) => count - made[i])]);
            ComeBack(game, TimeSpan.FromHours(24 - (visits.Length > 1 ? FromFirstToLastVisit : 0)) - TimeSpan.FromMinutes(visits.Sum()));
        }
        foreach (var complaint in game.Complaints.Distinct()) Console.WriteLine(complaint);
        return game.Complaints.Count == 0 ? 0 : 1;
    }

    static void ComeBack(HeadlessGame game, TimeSpan later)
    {
        game.CloseAndPlayOn(later);
        game.OpenShop();
    }

    static long Count(AchievementStat stat) => Profile.Instance.ProfileData!.AchievementHolder.GetStat($"{stat}");

    static void Write(int day, long[] sums, List<Shopkeeper> keepers, int minutes, IEnumerable<string> news)
    {
        var (level, purse) = (PlayerLevelController.Instance.CurrentLevel, CurrenciesController.Instance);
        var (idle, stuck) = (keepers.Sum(keeper => keeper.Idle) / 60 / minutes, keepers.Sum(keeper => keeper.Stuck) / 60);
        var full = keepers.Sum(keeper => keeper.Full) / 60;
        Console.WriteLine(
            $"{day,3}  {level,5}  {sums[0],6}  {purse.GetValue(Crystal.Id),8}  {purse.GetValue(ResearchScroll.Id),7}  {sums[1],4}  {sums[2],6}  {idle,4:P0}  {stuck,5:0}  {full,4:0}  {string.Join(", ", news)}");
        var all = (double)keepers.Sum(keeper => keeper.Spent.Values.Sum());
        var parts = keepers.SelectMany(keeper => keeper.Spent).GroupBy(pair => pair.Key, pair => pair.Value / all).OrderByDescending(part => part.Sum());
        Console.WriteLine(all == 0 ? "     saves gold" : $"     gold for {string.Join(", ", parts.Select(part => $"{part.Key} {part.Sum():P0}"))}");
    }

    /// <summary>How many pieces of tier 1, 2 and so on.</summary>
    static int[] Made()
    {
        var known = CraftController.Instance.Craft.Blueprints.ToLookup(holder => holder.Blueprint.Tier, holder => holder.CraftCount);
        return [.. Enumerable.Range(1, 5).Select(tier => known[tier].Sum())];
    }

    /// <summary>Whether she could make more than simple goods, and what is left in the evening.</summary>
    static void WriteStore(int[] made)
    {
        var store = InventoryController.Instance;
        var tiers = made.Select((count, i) => $"{count / (double)Math.Max(1, made.Sum()):P0} tier {i + 1}").Where((_, i) => made[i] > 0);
        var finds = store.Components.GetAllStacks().Select(find => $"{find.Amount} {LocalizationRepository.GetText(find.Item)}").DefaultIfEmpty("no finds");
        var goods = store.CraftedItems;
        Console.WriteLine($"     made {string.Join(", ", tiers)}; in store {goods.Count()} of {goods.Capacity} goods, {string.Join(", ", finds)}");
    }

    /// <summary>Whatever a player would tell somebody else about.</summary>
    static IEnumerable<string> Reached()
    {
        var player = Profile.Instance.ProfileData!;
        string Name(string id) => LocalizationRepository.GetText(id);
        var told = player.Girls.GirlInstances.SelectMany(girl => girl.Girl.Stories).Where(story => story.CanUnlock).Select(story => story.GetID());
        return
        [
            .. player.Craft.Blueprints.Select(blueprint => Name(blueprint.GetID())),
            .. player.Quests.QuestHeroes.UnboughtHeroes.Select(heroine => $"met {Name(heroine.GetID())}"),
            .. player.Quests.QuestHeroes.All.Select(heroine => $"hired {Name(heroine.GetID())}"),
            .. player.Workers.WorkerInstances.Select(worker => Name(worker.GetID())),
            .. player.Quests.QuestInstances.Select(quest => Name(quest.GetID())),
            .. told.Except(player.Girls.UnreadStories).Select(story => $"\"{Name(story)}\""),
            .. Enumerable.Range(1, player.ExpansionHolder.ExpansionCount).Select(plot => $"plot {plot}"),
            .. Enumerable.Range(3, Math.Max(0, player.Craft.SlotCount - 2)).Select(place => $"place {place}"),
            .. Enumerable.Range(2, Math.Max(0, player.Quests.QuestSlotCount - 1)).Select(party => $"party {party}"),
        ];
    }
}
