namespace CopperKettle.Workbench;

using System.Diagnostics;
using CopperKettle.Hosting;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSTutorial;

/// <summary>
/// A new player learns the shop and then comes twice a day for ten minutes. A line a day says how far she is: whoever changes a price
/// sees what becomes of the second week.
/// </summary>
static class PlayWeeks
{
    static readonly TimeSpan visit = TimeSpan.FromMinutes(10), betweenVisits = TimeSpan.FromHours(9), night = TimeSpan.FromHours(14.6);

    public static int Run(int days)
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        var newcomer = new Newcomer(game);
        while (!TutorialController.Instance.TutorialHolder.IsFinished) newcomer.Play();
        var known = new HashSet<string>();
        for (var day = 1; day <= days; day++)
        {
            var watch = Stopwatch.StartNew();
            new Shopkeeper(game).Visit(visit);
            ComeBack(game, betweenVisits);
            new Shopkeeper(game).Visit(visit);
            Console.WriteLine($"Day {day,2}: {Figures()}; new: {string.Join(", ", Reached().Where(known.Add))}   [{watch.Elapsed.TotalSeconds:0} s]");
            ComeBack(game, night);
        }
        foreach (var complaint in game.Complaints.Distinct()) Console.WriteLine(complaint);
        return game.Complaints.Count == 0 ? 0 : 1;
    }

    static void ComeBack(HeadlessGame game, TimeSpan later)
    {
        game.CloseAndPlayOn(later);
        game.OpenShop();
    }

    static string Figures()
    {
        var player = Profile.Instance.ProfileData!;
        var wallet = CurrenciesController.Instance;
        return $"level {player.Level.CurrentLevel?.LevelNumber}, {wallet.GetValue(Gold.Id)} gold, {wallet.GetValue(Crystal.Id)} crystals, {player.CraftedItems.Count()}/{player.CraftedItems.Capacity} goods";
    }

    static IEnumerable<string> Reached()
    {
        var player = Profile.Instance.ProfileData!;
        string Name(string id) => LocalizationRepository.GetText(id);
        return
        [
            .. player.Craft.Blueprints.Select(blueprint => Name(blueprint.GetID())),
            .. player.Quests.QuestHeroes.All.Select(heroine => Name(heroine.GetID())),
            .. player.Workers.WorkerInstances.Select(worker => Name(worker.GetID())),
            .. player.Quests.QuestInstances.Select(quest => $"{Name(quest.GetID())} {quest.Level}"),
            .. player.Buildings.BuildingInstances.Where(building => building.Level > 1).Select(building => $"{Name(building.GetID())} {building.Level}"),
            .. Enumerable.Range(1, player.ExpansionHolder.ExpansionCount).Select(plot => $"plot {plot}"),
        ];
    }
}
