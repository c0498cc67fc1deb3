namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using SkiaSharp;

/// <summary>What a screen full of light costs when everything is drawn in memory, at 1280x720.</summary>
static class GlowFigures
{
    public static readonly Measurement[] All =
    [
        new("glows-frame-ms", "ms", 15, () => FrameOf("glows")),
        new("head-icons-frame-ms", "ms", 15, () => FrameOf("head-icons")),
    ];

    static double FrameOf(string shot)
    {
        using var game = HeadlessGame.Start(Profiles.Make("rich"), width: 1280, height: 720);
        GlowShots.All.First(s => s.Name == shot).Steps(game);
        using var surface = SKSurface.Create(new SKImageInfo(1280, 720, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        var window = new ScreenPicture();
        void Frames()
        {
            for (var i = 0; i < 60; i++)
            {
                game.Engine.Step(1 / 60.0);
                game.Engine.Draw(surface.Canvas, window);
            }
        }

        return Bench.Time(Frames, 5) / 60;
    }
}
