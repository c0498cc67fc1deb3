namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using SkiaSharp;

/// <summary>
/// Draws screens with a graphics card and without. Apart from what moves they have to look the same: other code runs with a card,
/// and whoever develops where there is none never sees it.
/// </summary>
static class BothWays
{
    /// <summary>Some of each kind: frames, lists, people, the map, masks, glows, blurred grounds, stories.</summary>
    static readonly string[] usual =
    [
        "achievements", "characters-heroines", "craft", "craft-info", "craft-milestones", "designs-walls", "diary", "furniture-racks",
        "gallery-picture", "gift-calendar", "haggling-smile", "heroine-skills", "inventory-finds", "item-received", "lantern-play",
        "level-up", "main-first-day", "main-menu", "order-new", "party-selection", "picnic", "pies-prizes",
        "platform-log-in", "quest-board", "quest-boss", "quest-success", "rack-choice", "road", "season-pass", "shop-move", "store-chain",
        "store-today", "story", "story-blur", "story-choices", "tasks-daily", "town-orders", "tutorial-page", "wheel-store", "wishes", "workers",
    ];

    public static int Run(string[] wishes)
    {
        var known = Shots.Read(wishes, "1920x1080", "en").Shots;
        if (known.Length == Shots.Count) Names.Know(usual, name => known.Any(shot => shot.Name == name));
        var (seen, found) = (0, 0);
        var broken = Beside.Run(number => ["card-beside", $"{number}", .. wishes], line =>
        {
            if (line.StartsWith(' ')) found++;
            else seen++;
            Console.WriteLine(line);
        });
        Console.WriteLine(broken > 0 ? "Not all could be seen." : $"{seen} screens drawn both ways, {found} differ.");
        return found + broken == 0 && seen > 0 ? 0 : 1;
    }

    /// <summary>Every so manieth screen.</summary>
    public static int Look(int number, string[] wishes)
    {
        var (shots, sizes, languages) = Shots.Read(wishes, "1920x1080", "en");
        var size = sizes[0];
        using var card = new PaintingCard(size.Width, size.Height);
        using var memory = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        foreach (var shot in shots.Where(shot => shots.Length < Shots.Count || usual.Contains(shot.Name)).Where((_, i) => i % Beside.Processes == number))
        {
            Console.WriteLine(shot.Name);
            if (SeenDifference.Between(Pictures(card.Surface), Pictures(memory)) is { } place)
                Console.WriteLine($"  {shot.Name} looks different with a graphics card, from ({place.Left}, {place.Top}) to ({place.Right}, {place.Bottom})");

            // The later ones tell what moves.
            SKBitmap[] Pictures(SKSurface surface)
            {
                using var game = HeadlessGame.Start(shot.Profile, width: size.Width, height: size.Height, date: shot.Date, language: languages[0]);
                // From its first picture on the game knows what draws it.
                game.Engine.Draw(surface.Canvas);
                shot.Steps(game);
                return [.. Enumerable.Range(0, 3).Select(_ => Take())];

                SKBitmap Take()
                {
                    game.Engine.Draw(surface.Canvas);
                    using var picture = surface.Snapshot();
                    game.Run(0.9);
                    return SKBitmap.FromImage(picture);
                }
            }
        }
        return 0;
    }
}
