namespace CopperKettle.Workbench;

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
        .. MenuShots.All, .. QuestShots.All, .. MessageShots.All, .. GlowShots.All,
        .. WishShots.All, .. StoreShots.All, .. FairShots.All, .. EventShots.All,
        .. FloorShots.All,
        .. PeopleShots.All,
        .. MapShots.All,
        .. DressingShots.All,
        .. CraftShots.All, .. InventoryShots.All,
        .. StoryShots.All, .. TutorialShots.All,
        .. DiaryShots.All, .. GalleryShots.All, .. ChatShots.All, .. PicnicShots.All,
        .. TownShots.All,
        .. CounterShots.All,
        .. TaskShots.All,
        .. TextShots.All,
    ];

    /// <summary>What a new player chooses.</summary>
    public static string Language { get; private set; } = "en";

    /// <summary>What opened by itself is read and closed.</summary>
    public static void CloseAll(HeadlessGame game)
    {
        for (game.Run(0.5); Hollix.Keys.TopWindow != null || NSCopperKettle.PopupController.Instance.WindowsCount > 0; game.Run(0.5)) game.Press(Hollix.Key.Escape);
    }

    public static int Take(string folder, string[] wishes)
    {
        var names = new List<string>();
        var size = "1920x1080";
        for (var i = 0; i < wishes.Length; i++)
        {
            if (wishes[i] == "--size") size = wishes[++i];
            else if (wishes[i] == "--language") Language = wishes[++i];
            else names.Add(wishes[i]);
        }
        var (width, height) = (int.Parse(size.Split('x')[0]), int.Parse(size.Split('x')[1]));
        var failed = 0;
        foreach (var shot in all.Where(s => names.Count == 0 || names.Exists(n => s.Name.StartsWith(n))))
        {
            using var game = HeadlessGame.Start(Profiles.Make(shot.Profile, Language, shot.Date), width: width, height: height, date: shot.Date);
            try
            {
                shot.Steps(game);
            }
            catch (Exception error)
            {
                failed++;
                Console.WriteLine($"{shot.Name}: {error.Message}");
            }
            game.Shot(Path.Combine(folder, shot.Name + ".png"));
            foreach (var line in game.Complaints.Concat(SmallText.OnScreen())) Console.WriteLine($"{shot.Name}: {line}");
            Console.WriteLine(shot.Name);
        }
        return failed;
    }
}
