namespace CopperKettle.Workbench;

using System.Numerics;
using CopperKettle.Hosting;
using Hollix;
using SkiaSharp;

static class DrawingFigures
{
    public static readonly Measurement[] All = [new("busy-screen-ratio", "", 1.3, BusyScreen)];

    /// <summary>400 elements, 80 of them labels, 10 moving.</summary>
    static double BusyScreen()
    {
        using var engine = new Engine();
        Log.Output = null;
        Screen.Resize(1920, 1080);
        Sprites.Index(GameHost.ContentFolder);
        var canvas = new SceneObject("canvas", rect: true);
        canvas.Add<ScreenCanvas>();
        Scenes.Persistent.Add(canvas);
        string[] pictures = ["card", "gold", "Sword_2_1", "Robe_3_1"];
        var all = new List<SceneObject>();
        for (var i = 0; i < 400; i++)
        {
            var element = new SceneObject("element", canvas, rect: true);
            element.Rect.SizeDelta = new Vector2(88, 50);
            element.Rect.AnchoredPosition = new Vector2(i / 5 % 16 * 116 - 870, i / 80 * 200 - 400 + i % 5 * 12);
            if (i % 5 == 4) element.Add<Label>().Text = $"Piece {i}";
            else element.Add<Image>().Sprite = Sprites.Find(pictures[i % 5]);
            all.Add(element);
        }
        return Ratio(engine, frame =>
        {
            for (var i = 0; i < 10; i++) all[i * 40].Rect.AnchoredPosition += new Vector2(frame % 2 * 2 - 1, 0);
        });
    }

    /// <summary>A frame of the engine that draws all, beside the mere drawing calls of the same picture.</summary>
    internal static double Ratio(Engine engine, Action<int> move)
    {
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        var (frame, picture) = (0, new ScreenPicture());
        void Frames(Action draw)
        {
            for (var i = 0; i < 60; i++)
            {
                move(frame++);
                engine.Step(1 / 60.0);
                draw();
            }
        }

        void All() => Frames(() => engine.Draw(surface.Canvas));
        All();
        var drawn = Bench.Time(All, 5);
        var changes = Bench.Time(() => Frames(() => engine.Draw(surface.Canvas, picture)), 5);
        using var recorder = new SKPictureRecorder();
        engine.Draw(recorder.BeginRecording(SKRect.Create(1920, 1080)));
        using var calls = recorder.EndRecording();
        var bare = Bench.Time(() =>
        {
            for (var i = 0; i < 60; i++) surface.Canvas.DrawPicture(calls);
        }, 5);
        Console.WriteLine(FormattableString.Invariant($"  a frame takes {drawn / 60:0.00} ms, the calls alone {bare / 60:0.00} ms, drawing only what changed {changes / 60:0.00} ms"));
        return drawn / bare;
    }
}
