namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSQuillet;
using SkiaSharp;

/// <summary>What a story costs this thread, frame by frame, without a graphics card.</summary>
static class StoryFigures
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
            var start = ThreadTime.Milliseconds;
            game.Engine.Step(1 / 60.0);
            game.Engine.Draw(surface.Canvas, picture);
            frames.Add((ThreadTime.Milliseconds - start, i));
            if (i % 60 == 59) Keys.Press(Key.Space);
            if (i % 60 == 59) Keys.Release(Key.Space);
        }
        frames.Sort();
        Console.WriteLine($"  the longest: {string.Join(", ", frames.TakeLast(8).Select(f => FormattableString.Invariant($"{f.Milliseconds:0} ms (frame {f.Number})")))}");
        return frames[(int)((frames.Count - 1) * part)].Milliseconds;
    }
}
