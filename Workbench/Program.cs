using System.Globalization;
using CopperKettle.Trying;
using CopperKettle.Workbench;

return args switch
{
    ["check"] => Check(),
    ["kinds", .. var words] => Kinds.Show(string.Join(' ', words)),
    ["shots", [not '-', ..] folder, .. var wishes] => Shots.Take(folder, wishes),
    ["fits", .. var wishes] => Fits.Run(wishes),
    ["fits-beside", var number, .. var wishes] => Fits.Look(Number(number), wishes),
    ["card", .. var wishes] => BothWays.Run(wishes),
    ["card-beside", var number, .. var wishes] => BothWays.Look(Number(number), wishes),
    ["explore"] => Explore.Run("all", Random.Shared.Next(100_000), 48),
    ["explore", var who] => Explore.Run(who, Random.Shared.Next(100_000), 48),
    ["explore", var who, var seed] => Explore.Run(who, Number(seed), 1),
    ["explore", var who, var seed, var count] => Explore.Run(who, Number(seed), Number(count)),
    ["explore-beside", var who, var seed, var end] => Explore.Play(who, Number(seed), Number(end)),
    ["strip", var file, .. var rest] => Strip.Record(file, rest.FirstOrDefault() ?? "taught"),
    ["play", var profile, "--download", var connection] => Player.Play(profile, connection),
    ["play", var profile, "--story", var story] => Player.Play(profile, begun: _ => Player.Tell(story)),
    ["play", var profile, "--date", var date] => Player.Play(profile, date: Begin(DateTime.Parse(date, CultureInfo.InvariantCulture))),
    ["play", .. var rest] => Player.Play(rest.FirstOrDefault() ?? "taught"),
    ["play-weeks"] => PlayWeeks.Run("typical", 14, 1),
    ["play-weeks", var who] => PlayWeeks.Run(who, 14, 1),
    ["play-weeks", var who, var days] => PlayWeeks.Run(who, Number(days), 1),
    ["play-weeks", var who, var days, var seed] => PlayWeeks.Run(who, Number(days), Number(seed)),
    ["kill"] => KilledGames.Run(300, lying: false),
    ["kill", var times] => KilledGames.Run(Number(times), lying: false),
    ["kill", var times, "--lying"] => KilledGames.Run(Number(times), lying: true),
    ["play-until-killed", var folder, var lying] => KilledGames.Play(folder, bool.Parse(lying)),
    ["pack", var folder, .. var systems] => Pack.Run(folder, systems),
    ["measure", var what, var folder] => WindowFigures.Measure(what, folder),
    ["bench", .. var names] => Bench.Run(names),
    _ => Help(),
};

static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

// A day alone begins when the shop is open.
static DateTime Begin(DateTime date) => date.TimeOfDay == TimeSpan.Zero ? date.AddHours(10) : date;

static int Check()
{
    var mistakes = ContentCheck.Run();
    foreach (var mistake in mistakes) Console.WriteLine(mistake);
    Console.WriteLine(mistakes.Count switch { 0 => "The content is sound.", 1 => "1 mistake.", var count => $"{count} mistakes." });
    return mistakes.Count == 0 ? 0 : 1;
}

static int Help()
{
    Console.WriteLine("""
        check                          every table, text, template and picture
        kinds [WORD]                   what tables may name: rewards, conditions, tasks, skills, each with its arguments and a row that uses it
        shots DIR [NAME...]            pictures of the screens  [--size 1280x720] [--language de]
        fits [NAME...]                 whether all of them can be read and pressed in every shape of window and language  [--size] [--language]
        card [NAME...]                 draws screens with a graphics card and without, and tells what looks different  [--size] [--language]
        explore [rich] [SEED] [48]     curious players without a plan: the shortest way to whatever is wrong, as lines for a test
             newcomer                  restless hands at each step of the first hour; 100 of them press everything there
        strip FILE [taught|rich]       ten seconds of an untouched shop: what moves when nobody presses anything
        play [new|rich|late]           the game with a prepared player, in a window
             [--download "20 2 fail"]  with 20 MB to load at 2 MB a second, which breaks off once
             [--story Maren_1]         with a story as soon as the shop opens
             [--date 2026-12-30]       on another day, with its fair; "2026-12-29 23:59" ends one
        play-weeks [typical] [14] [1]  days of somebody new, and her luck: three lines for each
             short, long               the same with 5 minutes or two hours a day instead of twice 15 minutes
        pack FOLDER                    what one gives to a friend: a zip for each system  [windows|macos|linux]
        kill [300]                     kills the playing game so many times and looks whether all that was saved is there
             [30 --lying]              the same with a server that says "saved" too early: the check has to notice
        bench [NAME...]                figures, each beside its reference; all of them take half an hour
        """);
    return 2;
}
