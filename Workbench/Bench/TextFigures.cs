namespace CopperKettle.Workbench;

using System.Numerics;
using CopperKettle.Hosting;
using Hollix;
using SkiaSharp;

/// <summary>Numbers that change on their labels.</summary>
static class TextFigures
{
    const int Labels = 80;

    public static readonly Measurement[] All =
    [
        new("label-change-ratio", "", 3, () => WithLabels((labels, canvas) =>
        {
            var number = 12_000;
            return Bench.Time(() =>
            {
                foreach (var label in labels) label.Text = $"{number++}";
                Renderer.Draw(canvas);
            }, 300) / Directly(canvas);
        })),
    ];

    static double WithLabels(Func<List<Label>, SKCanvas, double> measure)
    {
        using var engine = new Engine();
        Theme.Current = Theme.Load(Path.Combine(GameHost.ContentFolder, "Theme", "theme.json"));
        // Small, or filling the background would outweigh the text.
        Screen.Resize(480, 270);
        var root = new SceneObject("canvas", rect: true);
        root.Add<ScreenCanvas>();
        Scenes.Persistent.Add(root);
        var labels = new List<Label>();
        for (var i = 0; i < Labels; i++)
        {
            var box = new SceneObject("number", root, rect: true);
            box.Rect.AnchoredPosition = PlaceOf(i);
            box.Rect.SizeDelta = new Vector2(160, 40);
            var label = box.Add<Label>();
            Theme.Current.Style(label, Theme.Current.Texts["label"]);
            (label.Text, label.Align, label.AutoSize) = ("12,480", TextAlign.Center, true);
            labels.Add(label);
        }
        engine.Step(1 / 60.0);
        using var surface = SKSurface.Create(new SKImageInfo(Screen.Width, Screen.Height));
        return measure(labels, surface.Canvas);
    }

    static Vector2 PlaceOf(int i) => new(-800 + i % 10 * 170, -400 + i / 10 * 100);

    /// <summary>The same numbers without labels.</summary>
    static double Directly(SKCanvas canvas)
    {
        using var face = SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "Fonts", "OpenSans-Bold.ttf"));
        using var font = new SKFont(face, Theme.Current.Texts["label"].Size * ScreenCanvas.Scale) { Subpixel = true, Hinting = SKFontHinting.Slight };
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        var number = 12_000;
        return Bench.Time(() =>
        {
            canvas.Clear(SKColors.Black);
            for (var i = 0; i < Labels; i++)
            {
                var text = $"{number++}";
                var at = PlaceOf(i) * ScreenCanvas.Scale + Screen.Size / 2;
                canvas.DrawText(text, at.X - font.MeasureText(text, paint) / 2, at.Y, SKTextAlign.Left, font, paint);
            }
        }, 300);
    }
}
