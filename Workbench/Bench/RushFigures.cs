namespace CopperKettle.Workbench;

using System.Diagnostics;
using System.Numerics;
using CopperKettle.Trying;
using Hollix;
using Hollix.Desktop;
using SkiaSharp;

/// <summary>
/// Somebody in a hurry presses everything there is, and every frame is drawn. What counts is the work of the thread that frames wait
/// for. Large pictures are made by others and seen some frames later, as in the window.
/// </summary>
static class RushFigures
{
    const double Limit = 33;

    public static readonly Measurement[] All =
    [
        new("slow-frames", "", 0, InMemory),
        new("slow-frames-card", "", 0, () => WithCard(1920, 1080)),
        new("slow-frames-card-4k", "", 0, () => WithCard(3840, 2160)),
    ];

    static double InMemory()
    {
        using var surface = SKSurface.Create(new SKImageInfo(1280, 720, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        var picture = new ScreenPicture();
        return SlowFrames(1280, 720, TimeSpan.FromMinutes(10), engine => engine.Draw(surface.Canvas, picture));
    }

    /// <summary>Its driver works beside the game.</summary>
    static double WithCard(int width, int height)
    {
        using var card = new BlindCard(width, height);
        return SlowFrames(width, height, TimeSpan.FromMinutes(5), card.Show);
    }

    static double SlowFrames(int width, int height, TimeSpan length, Action<Engine> draw)
    {
        var (slow, frames) = Hurry(width, height, length, draw);
        Console.WriteLine($"  {frames} frames, each by the time that its own thread worked; the slowest:");
        foreach (var (time, after) in slow.OrderByDescending(s => s.Milliseconds).Take(25)) Console.WriteLine(FormattableString.Invariant($"  {time:0} ms  {after}"));
        return slow.Count;
    }

    /// <summary>What a program takes in which somebody was in a hurry for four minutes, in megabytes. A quick computer has played them sooner.</summary>
    public static double Memory()
    {
        using var card = new BlindCard(1920, 1080);
        Hurry(1920, 1080, TimeSpan.MaxValue, card.Show, most: 4 * 60 * 60);
        return Environment.WorkingSet / 1e6;
    }

    static (List<(double Milliseconds, string After)> Slow, int Frames) Hurry(int width, int height, TimeSpan length, Action<Engine> draw, int most = int.MaxValue)
    {
        // As in a window.
        SystemMemory.Fit(width, height);
        var (watch, slow, frames) = (Stopwatch.StartNew(), new List<(double Milliseconds, string After)>(), 0);
        bool GoesOn() => watch.Elapsed < length && frames < most;
        for (var seed = 1; GoesOn(); seed++)
        {
            using var game = HeadlessGame.Start("late", width: width, height: height, seed: seed);
            Renderer.IsLive = true;
            game.OpenShop();
            var (dice, visited, last) = (new Random(seed), new HashSet<string>(), "the shop");
            draw(game.Engine);
            void Frames(int count)
            {
                for (; count > 0; count--, frames++)
                {
                    var (jit, collected) = (System.Runtime.JitInfo.GetCompilationTime(true).TotalMilliseconds, GC.GetTotalPauseDuration().TotalMilliseconds);
                    var start = ThreadTime.Milliseconds;
                    game.Engine.Step(1 / 60.0);
                    var stepped = ThreadTime.Milliseconds - start;
                    draw(game.Engine);
                    if (ThreadTime.Milliseconds - start is > Limit and var time) slow.Add((time, FormattableString.Invariant($"{stepped:0} before drawing, {System.Runtime.JitInfo.GetCompilationTime(true).TotalMilliseconds - jit:0} compiling, {GC.GetTotalPauseDuration().TotalMilliseconds - collected:0} tidying memory, after {last}")));
                }
            }

            // Whoever has seen everything that can be reached begins anew.
            for (var idle = 0; idle < 15 && GoesOn() && Scenes.Current?.Name == "Main"; idle++)
            {
                var buttons = Scenes.All<Button>().Where(b => b.CanUse && !GameTestBot.LeftAlone.Contains(b.Object.Name) && GameTestBot.IsReached(b.Object)).ToArray();
                // What is new comes first; then the way back.
                var next = buttons.Where(b => !visited.Contains(b.Object.Path)).OrderBy(_ => dice.Next()).FirstOrDefault();
                if (next != null && dice.Next(6) > 0)
                {
                    visited.Add(last = next.Object.Path);
                    idle = 0;
                    var at = HeadlessGame.PlaceOf(next.Object);
                    Pointer.Move(at);
                    Frames(1);
                    Pointer.Press(at);
                    Frames(2);
                    Pointer.Release(at);
                }
                else
                {
                    var key = Scenes.All<Component>().Any(c => c.GetType().Name == "StoryScreen") ? Key.Space : Key.Escape;
                    last = $"{key} after {last[(last.IndexOf(" after ", StringComparison.Ordinal) is var cut and >= 0 ? cut + 7 : 0)..]}";
                    Keys.Press(key);
                    Keys.Release(key);
                }
                Frames(25);
            }
        }
        return (slow, frames);
    }
}
