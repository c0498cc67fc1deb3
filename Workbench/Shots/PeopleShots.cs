namespace CopperKettle.Workbench;

using System.Numerics;
using CopperKettle.Trying;
using Hollix;

/// <summary>Everybody at once: the portrait with a face, and the small figure walking in all four directions.</summary>
static class PeopleShots
{
    static readonly Vector2[] headings = [new(1, -1), new(-1, -1), new(-1, 1), new(1, 1)];
    static readonly string[] faces = ["Idle", "Happy", "Worried", "Surprised", "Blush", "Annoyed"];

    static readonly string[] portraits = ["Greeting", "Laugh", "Think", "Bargain", "Thanks", "Goodbye"];
    static readonly string[] small = ["Stand", "Look", "Wait", "Greet", "Haggle", "Rejoice", "Shrug", "Hold", "Carry", "Hammer", "Sew", "Saw"];

    public static readonly Shot[] All = [new("people", game => Gather(game), "new"), new("people-moving", game => Move(game), "new")];

    static SceneObject Sheet()
    {
        var sheet = new SceneObject("People", rect: true);
        sheet.Add<ScreenCanvas>().Order = 1000;
        Scenes.Persistent.Add(sheet);
        Picture(sheet, 0, 0, 1920, 1080).Color = Color.Parse("#2A1F3D");
        return sheet;
    }

    /// <summary>Everybody does something else.</summary>
    static void Move(HeadlessGame game)
    {
        var (sheet, people) = (Sheet(), People.All.ToArray());
        for (var i = 0; i < portraits.Length; i++) Show(sheet, people[i].Name, FigureKind.Portrait, i * 320, 10, 310, 436).Play(portraits[i]);
        for (var i = 0; i < small.Length; i++) Show(sheet, people[i % people.Length].Name, FigureKind.MapFront, 40 + i % 6 * 310, 480 + i / 6 * 300, 200, 290).Play(small[i]);
        game.Run(1);
    }

    static void Gather(HeadlessGame game)
    {
        var sheet = Sheet();
        foreach (var (person, i) in People.All.Select((p, i) => (p, i)))
        {
            var (left, top) = (i % 6 * 320, i / 6 * 540);
            Picture(sheet, left + 4, top + 4, 312, 532).Color = Color.Parse("#F6E7CF");
            Show(sheet, person.Name, FigureKind.Portrait, left, top + 10, 300, 422).Face = faces[i % faces.Length];
            Picture(sheet, left + 240, top + 12, 68, 68).Sprite = Sprites.Find(person.Name);
            for (var k = 0; k < headings.Length; k++)
                Show(sheet, person.Name, FigureKind.MapFront, left + 16 + k * 72, top + 420, 72, 108).Heading = headings[k];
        }
        game.Run(0.12);
    }

    static SceneObject Box(SceneObject parent, float left, float top, float width, float height)
    {
        var box = new SceneObject("box", parent, rect: true);
        box.Rect.AnchorMin = box.Rect.AnchorMax = box.Rect.Pivot = new Vector2(0, 1);
        (box.Rect.SizeDelta, box.Rect.AnchoredPosition) = (new Vector2(width, height), new Vector2(left, -top));
        return box;
    }

    static Image Picture(SceneObject parent, float left, float top, float width, float height) => Box(parent, left, top, width, height).Add<Image>();

    static Figure Show(SceneObject parent, string person, FigureKind kind, float left, float top, float width, float height)
    {
        var figure = Box(parent, left, top, width, height).Add<Figure>();
        (figure.Person, figure.Kind) = (person, kind);
        return figure;
    }
}
