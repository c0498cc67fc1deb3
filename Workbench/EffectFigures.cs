namespace CopperKettle.Workbench;

using CopperKettle.Hosting;
using Hollix;
using SkiaSharp;

/// <summary>What a screen full of light costs when everything is drawn in memory, at 1280x720.</summary>
static class EffectFigures
{
    public static readonly Figure[] All =
    [
        new("glows-frame-ms", "ms", 15, () => FrameOf("glows")),
        new("head-icons-frame-ms", "ms", 15, () => FrameOf("head-icons")),
    ];

    static double FrameOf(string shot)
    {
        using var game = HeadlessGame.Start(Profiles.Make("rich"), width: 1280, height: 720);
        EffectShots.All.First(s => s.Name == shot).Steps(game);
        using var surface = SKSurface.Create(new SKImageInfo(1280, 720));
        return Bench.Time(() =>
        {
            game.Engine.Step(1 / 60.0);
            game.Engine.Draw(surface.Canvas);
        });
    }
}
