namespace CopperKettle.Workbench;

using System.Numerics;
using CopperKettle.Hosting;
using Hollix;
using SkiaSharp;

static class PeopleFigures
{
    public static readonly Measurement[] All =
    [
        new("walkers-30-ms", "ms", 5, () => Crowd(30, FigureKind.MapFront)),
        new("portrait-ms", "ms", 2, () => Crowd(1, FigureKind.Portrait)),
    ];

    /// <summary>A frame with so many people in it, moved and drawn in memory, less one without them.</summary>
    static double Crowd(int count, FigureKind kind)
    {
        using var engine = new Engine();
        Log.Output = null;
        Screen.Resize(1920, 1080);
        People.Index(Path.Combine(GameHost.ContentFolder, "Figures", "Parts"));
        var canvas = new SceneObject("canvas", rect: true);
        canvas.Add<ScreenCanvas>();
        Scenes.Persistent.Add(canvas);
        var names = People.All.Select(p => p.Name).ToArray();
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        void Frames()
        {
            for (var i = 0; i < 60; i++)
            {
                engine.Step(1 / 60.0);
                engine.Draw(surface.Canvas);
            }
        }

        Frames();
        var empty = Bench.Time(Frames, 5) / 60;
        for (var i = 0; i < count; i++)
        {
            var body = new SceneObject("body", canvas, rect: true);
            body.Rect.SizeDelta = kind == FigureKind.Portrait ? new Vector2(640, 900) : new Vector2(80, 120);
            body.Rect.AnchoredPosition = count == 1 ? Vector2.Zero : new Vector2(i % 10 * 160 - 720, i / 10 * 200 - 200);
            var figure = body.Add<Figure>();
            (figure.Person, figure.Kind) = (names[i % names.Length], kind);
            if (kind != FigureKind.Portrait) figure.Heading = new Vector2(i % 2 * 2 - 1, i % 3 - 1);
        }
        return Bench.Time(Frames, 5) / 60 - empty;
    }
}
