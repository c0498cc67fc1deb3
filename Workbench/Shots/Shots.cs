namespace CopperKettle.Workbench;

using System.Globalization;
using CopperKettle.Trying;

/// <summary>A picture: what a player does to get to the screen.</summary>
sealed record Shot(string Name, Action<HeadlessGame> Steps, string Profile = "rich", DateTime? Date = null);

/// <summary>Every screen as a picture. Each area lists its own; a new list is one word here.</summary>
static class Shots
{
    static readonly Shot[] all =
    [
        .. StartShots.All,
        .. PlatformShots.All,
        .. MenuShots.All, .. QuestShots.All, .. MessageShots.All,
        .. WishShots.All, .. StoreShots.All, .. FairShots.All, .. EventShots.All,
        .. FloorShots.All,
        .. MapShots.All,
        .. DressingShots.All,
        .. CraftShots.All, .. InventoryShots.All,
        .. StoryShots.All, .. TutorialShots.All,
        .. DiaryShots.All, .. GalleryShots.All, .. ChatShots.All, .. PicnicShots.All,
        .. TownShots.All,
        .. CounterShots.All,
        .. TaskShots.All,
        .. Samples,
    ];

    public static int Count => all.Length;

    /// <summary>Of what screens are made; nobody plays there.</summary>
    public static Shot[] Samples => [.. GlowShots.All, .. TextShots.All, .. PeopleShots.All];

    /// <summary>What opened by itself is read and closed.</summary>
    public static void CloseAll(HeadlessGame game)
    {
        for (game.Run(1.5); Hollix.Keys.TopWindow != null || NSCopperKettle.PopupController.Instance.WindowsCount > 0; game.Run(0.5)) game.Press(Hollix.Key.Escape);
    }

    /// <summary>"chat store-held --size 1280x720,1024x768 --language de": the pictures whose names begin so, and how they are wanted.</summary>
    public static (Shot[] Shots, (int Width, int Height)[] Sizes, string[] Languages) Read(string[] wishes, string sizes, string languages)
    {
        var names = new List<string>();
        for (var i = 0; i < wishes.Length; i++)
        {
            if (wishes[i] == "--size") sizes = wishes[++i];
            else if (wishes[i] == "--language") languages = wishes[++i];
            else names.Add(wishes[i]);
        }
        Names.Know(names, name => all.Any(shot => shot.Name.StartsWith(name, StringComparison.Ordinal)));
        var shots = all.Where(shot => names.Count == 0 || names.Exists(name => shot.Name.StartsWith(name, StringComparison.Ordinal)));
        return ([.. shots], [.. sizes.Split(',').Select(size => (int.Parse(size.Split('x')[0], CultureInfo.InvariantCulture), int.Parse(size.Split('x')[1], CultureInfo.InvariantCulture)))], languages.Split(','));
    }

    /// <param name="error">What kept the player from getting all the way there.</param>
    public static HeadlessGame Open(Shot shot, (int Width, int Height) size, string language, out string? error)
    {
        error = null;
        var game = HeadlessGame.Start(shot.Profile, width: size.Width, height: size.Height, date: shot.Date, language: language);
        try
        {
            shot.Steps(game);
        }
        catch (Exception failure)
        {
            error = failure.Message;
        }
        return game;
    }

    public static int Take(string folder, string[] wishes)
    {
        var (shots, sizes, languages) = Read(wishes, "1920x1080", "en");
        var failed = 0;
        foreach (var shot in shots)
        {
            using var game = Open(shot, sizes[0], languages[0], out var error);
            if (error != null)
            {
                failed++;
                Console.WriteLine($"{shot.Name}: {error}");
            }
            game.Shot(Path.Combine(folder, shot.Name + ".png"));
            foreach (var line in game.Complaints.Concat(Misfit.On(game).Select(misfit => $"{misfit}"))) Console.WriteLine($"{shot.Name}: {line}");
            Console.WriteLine(shot.Name);
        }
        return failed;
    }
}
