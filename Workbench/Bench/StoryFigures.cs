namespace CopperKettle.Workbench;

using System.Runtime.InteropServices;
using CopperKettle.Hosting;
using Hollix;
using NSQuillet;
using SkiaSharp;

/// <summary>What a story costs this thread, frame by frame, without a graphics card.</summary>
static partial class StoryFigures
{
    public static readonly Measurement[] All = [new("story-frame", "ms", 12, () => Frames(0.5)), new("story-longest-frame", "ms", 150, () => Frames(1))];

    static double Frames(double part)
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        var picture = new ScreenPicture();
        game.Engine.Draw(surface.Canvas, picture);
        QuilletController.Instance.StartStory("Maren_1", isCancelable: true);
        var frames = new List<(double Milliseconds, int Number)>();
        for (var i = 0; i < 900; i++)
        {
            var start = CpuTime();
            game.Engine.Step(1 / 60.0);
            game.Engine.Draw(surface.Canvas, picture);
            frames.Add((CpuTime() - start, i));
            if (i % 60 == 59) Keys.Press(Key.Space);
            if (i % 60 == 59) Keys.Release(Key.Space);
        }
        frames.Sort();
        Console.WriteLine($"  the longest: {string.Join(", ", frames.TakeLast(8).Select(f => FormattableString.Invariant($"{f.Milliseconds:0} ms (frame {f.Number})")))}");
        return frames[(int)((frames.Count - 1) * part)].Milliseconds;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct Moment { public long Seconds, Nanoseconds; }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out Moment moment);

    /// <summary>Of this thread alone: others on a busy computer don't count.</summary>
    static double CpuTime()
    {
        const int threadClock = 3;
        _ = ReadClock(threadClock, out var now);
        return now.Seconds * 1000.0 + now.Nanoseconds / 1e6;
    }
}
