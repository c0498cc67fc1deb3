namespace CopperKettle.Workbench;

using CopperKettle.Backend;
using CopperKettle.Hosting;
using CopperKettle.Trying;
using Hollix;

/// <summary>Looks at every picture in windows of all shapes and in every language: can all of it be read and pressed?</summary>
static class Fits
{
    const string Sizes = "1280x720,1024x768,960x1040,2560x1080";
    const char Gap = '\t';

    static string Languages => string.Join(',', new ContentSnapshot(GameHost.ContentFolder, HeadlessGame.Today).Texts.Keys);

    /// <summary>One line for each part of a screen, with the picture that shows it.</summary>
    public static int Run(string[] wishes)
    {
        // A wrong name is told once, before the others begin.
        Shots.Read(wishes, Sizes, Languages);
        var lines = new List<string[]>();
        var broken = Beside.Run(number => ["fits-beside", $"{number}", .. wishes], line => lines.Add(line.Split(Gap)));
        var found = lines.Where(line => line.Length == 3).GroupBy(line => line[0]).OrderBy(part => part.Key).ToArray();
        foreach (var part in found)
        {
            var (first, others) = (part.First(), part.Count() - 1);
            Console.WriteLine($"{part.Key}: {first[1]}\n    {first[2]}{(others > 0 ? $" and {others} more" : "")}");
        }
        Console.WriteLine(broken > 0 ? "Not all could be seen." : found.Length == 0 ? "Everything fits." : $"{found.Length} things don't fit.");
        return found.Length + broken == 0 ? 0 : 1;
    }

    /// <summary>Every so manieth picture. The window changes its shape while the screen is open.</summary>
    public static int Look(int number, string[] wishes)
    {
        var (shots, sizes, languages) = Shots.Read(wishes, Sizes, Languages);
        foreach (var shot in shots.Except(Shots.Samples).Where((_, i) => i % Beside.Processes == number))
            foreach (var language in languages)
            {
                using var game = Shots.Open(shot, sizes[0], language, out var error);
                if (error != null) Tell(new Misfit(shot.Name, $"can't be reached: {error}"));
                foreach (var (width, height) in sizes)
                {
                    Screen.Resize(width, height);
                    game.Run(0.5);
                    foreach (var misfit in Misfit.On(game)) Tell(misfit);
                }

                void Tell(Misfit misfit) => Console.WriteLine(string.Join(
                    Gap, $"{misfit.Part} at {Screen.Width}x{Screen.Height}", misfit.Why.ReplaceLineEndings(" "), $"{shot.Name} --language {language}"));
            }
        return 0;
    }
}
