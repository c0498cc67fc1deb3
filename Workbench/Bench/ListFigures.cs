namespace CopperKettle.Workbench;

using System.Diagnostics;
using System.Numerics;
using CopperKettle.Hosting;
using Hollix;

/// <summary>A long list of cards with a picture, texts and a button each.</summary>
static class ListFigures
{
    const int Cards = 200;

    const string Card = """
        <Frame size="10 120">
          <Image name="icon" sprite="gold" at="16 16" size="64 64"/>
          <Label name="title" style="label" text="Copper Kettle" at="100 16" size="300 32"/>
          <Label name="note" style="note" text="A fine piece" at="100 60" size="300 28"/>
          <Button name="buy" style="primary" text="Buy" anchor="right" at="16 0" size="160 64"/>
        </Frame>
        """;

    public static readonly Measurement[] All =
    [
        new("list-200-ratio", "", 4, () => WithList(list =>
            Fastest(list, () => Templates.Create("Card", list)) / Fastest(list, () => ByHand(list)))),
        new("list-200-frame-ms", "ms", 1, () => WithList(list =>
        {
            for (var i = 0; i < Cards; i++) Templates.Create("Card", list);
            var scroll = list.InParents<ScrollView>()!;
            return Bench.Time(() =>
            {
                scroll.Offset += new Vector2(0, 3);
                Pointer.Move(Screen.Size / 2 + scroll.Offset / 100);
                Engine.Current!.Step(1 / 60.0);
            });
        })),
    ];

    static double WithList(Func<SceneObject, double> measure)
    {
        var folder = Directory.CreateTempSubdirectory("copper-kettle-");
        try
        {
            var templates = Directory.CreateDirectory(Path.Combine(folder.FullName, "Bench", "Templates")).FullName;
            File.WriteAllText(Path.Combine(templates, "Card.xml"), Card);
            File.WriteAllText(Path.Combine(templates, "List.xml"), """<Node fill="0 0 0 0"><Scroll size="900 900" at="100 50"/></Node>""");
            using var engine = new Engine();
            Sprites.Index(GameHost.ContentFolder);
            Theme.Current = Theme.Load(Path.Combine(GameHost.ContentFolder, "Theme", "theme.json"));
            Templates.Index(folder.FullName);
            Screen.Resize(1920, 1080);
            var canvas = new SceneObject("canvas", rect: true);
            canvas.Add<ScreenCanvas>();
            Scenes.Persistent.Add(canvas);
            return measure(Templates.Create("List", canvas).Find("Content")!);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    static double Fastest(SceneObject list, Action make)
    {
        var best = double.MaxValue;
        for (var run = 0; run < 40; run++)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < Cards; i++) make();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            foreach (var card in list.Children.ToArray()) card.Destroy();
            Engine.Current!.Step(1 / 60.0);
        }
        return best;
    }

    static void ByHand(SceneObject list)
    {
        var card = Box("Card", list, Vector2.Zero, new Vector2(10, 120));
        Face(card, "card");
        var icon = Box("icon", card, new Vector2(16, -16), new Vector2(64)).Add<Image>();
        (icon.Sprite, icon.CatchesPointer) = (Sprites.Find("gold"), false);
        Text(Box("title", card, new Vector2(100, -16), new Vector2(300, 32)), Theme.Current.Texts["label"], "Copper Kettle");
        Text(Box("note", card, new Vector2(100, -60), new Vector2(300, 28)), Theme.Current.Texts["note"], "A fine piece");
        var style = Theme.Current.Buttons["primary"];
        var buy = Box("buy", card, new Vector2(-16, 0), new Vector2(160, 64));
        buy.Rect.AnchorMin = buy.Rect.AnchorMax = buy.Rect.Pivot = new Vector2(1, 0.5f);
        var button = buy.Add<Button>();
        (button.Target, button.Look) = (Face(buy, style.Look.Frame), style.Look);
        var caption = Box("caption", buy, Vector2.Zero, Vector2.Zero);
        Text(caption, style.Text, "Buy").Align = TextAlign.Center;
        caption.Rect.Stretch(16, 0, 16, 6);
    }

    static SceneObject Box(string name, SceneObject parent, Vector2 at, Vector2 size)
    {
        var box = new SceneObject(name, parent, rect: true);
        box.Rect.AnchorMin = box.Rect.AnchorMax = box.Rect.Pivot = new Vector2(0, 1);
        (box.Rect.AnchoredPosition, box.Rect.SizeDelta) = (at, size);
        return box;
    }

    static Image Face(SceneObject of, string frame)
    {
        var face = of.Add<Image>();
        (face.Sprite, face.KeepAspect) = (Sprites.Find(frame), false);
        return face;
    }

    static Label Text(SceneObject of, TextStyle style, string text)
    {
        var label = of.Add<Label>();
        Theme.Current.Style(label, style);
        (label.Text, label.AutoSize, label.CatchesPointer) = (text, true, false);
        return label;
    }
}
