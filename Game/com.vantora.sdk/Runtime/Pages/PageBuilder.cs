/*
 * Lays a PageDocument out from top to bottom in the column: icon, title, then the items, with
 * spacer objects between them whose heights depend on the neighbours. Each item's kind picks the
 * template part to copy. Buttons are entered in the shared dictionary by action and inputs by
 * name; PageView clears both before Build and afterwards wires clicks and typed text through them,
 * so the builder attaches no handlers itself.
 */
namespace Vantora.Pages;

using System.Numerics;
using Hollix;

/// <summary>Makes a document's things from copies of the template's parts, and remembers what the player can use.</summary>
sealed class PageBuilder(SceneObject parts, SceneObject column, Dictionary<string, Button> buttons, Dictionary<string, InputField> inputs)
{
    const float BigPicture = 100;

    public void Build(PageDocument document)
    {
        AddGap(Top(document));
        if (document.icon.Length > 0)
            AddPicture(document.icon, document.iconSize);
        if (document.title.Length > 0)
            AddText(document.title, Theme.Current.Texts["title"]);
        // Starts as "title" even when the document has none, so a first text gets a gap of 8 and
        // anything else 40.
        var above = "title";
        foreach (var item in document.items)
        {
            AddGap(Between(above, item.kind));
            Add(item);
            // An objection belongs to the input over it.
            above = item.style == "problem" ? "input" : item.kind;
        }
        AddGap(48);
    }

    /// <summary>
    /// Space above the first thing. An icon of size 144 gets 120 and one of 48 gets 56; without an
    /// icon it is 64 if the page has packs, otherwise 104.
    /// </summary>
    static float Top(PageDocument document) => document switch
    {
        { icon.Length: > 0, iconSize: > BigPicture } => 120,
        { icon.Length: > 0 } => 56,
        _ => document.items.Any(item => item.kind == "packs") ? 64 : 104,
    };

    /// <summary>
    /// The first match wins, so the narrow pairs stand before the wide ones: input over input gives
    /// 16, input over text 8, and input over a button falls through to 24.
    /// </summary>
    static float Between(string above, string below) => (above, below) switch
    {
        ("title" or "text" or "input", "text") => 8,
        ("input", "input") => 16,
        ("input", _) => 24,
        ("text", "card" or "packs" or "row") => 48,
        _ => 40,
    };

    void Add(PageItem item)
    {
        switch (item.kind)
        {
            // Has to stand before the plain "text" case, which would otherwise take texts with an
            // icon too.
            case "text" when item.icon.Length > 0:
                var line = Copy("iconText", column);
                line.Find("icon")!.Require<Image>().Sprite = Sprites.Find(item.icon);
                Write(line.Find("words")!, item.text, TextStyle(item.style));
                break;
            case "text":
                AddText(item.text, TextStyle(item.style));
                break;
            case "rule":
                Copy("rule", column).Find("words")!.Require<Label>().Text = item.text;
                break;
            case "input":
                AddInput(item);
                break;
            case "button":
                AddButton(item, column);
                break;
            case "row":
                var row = Copy("row", column);
                // One primary button makes the whole row 72 high. A button without a width grows
                // into the space left over: beside one of 200, it takes the rest.
                var height = item.items.Any(button => button.style == "primary") ? 72 : 64;
                foreach (var button in item.items)
                    Size(AddButton(button, row), button.width, height).Grow = button.width == 0 ? 1 : 0;
                break;
            case "card":
                AddCard(item, "card", column);
                break;
            case "packs":
                var packs = Copy("packs", column);
                foreach (var pack in item.items)
                    AddCard(pack, "pack", packs);
                break;
            // An unknown kind is skipped and the rest of the page still shows, though the gap
            // above it has already been added.
            default:
                Log.Warning($"[VANTORA SDK] The platform's page holds a '{item.kind}', which can't be shown.");
                break;
        }
    }

    /// <summary>
    /// The name must be that of a direct child of the template's parts; an unknown one fails here
    /// with a null reference. Button styles are such names too.
    /// </summary>
    SceneObject Copy(string part, SceneObject into) => parts.Child(part)!.Copy(into);

    void AddGap(float height) => Size(new SceneObject("gap", column, rect: true), 0, height);

    static LayoutElement Size(SceneObject thing, float width, float height)
    {
        var wish = thing.GetOrAdd<LayoutElement>();
        (wish.Width, wish.Height) = (width, height);
        return wish;
    }

    void AddPicture(string icon, float size)
    {
        var picture = Copy("picture", column);
        picture.Require<Image>().Sprite = Sprites.Find(icon);
        Size(picture, size, size);
        AddGap(size > BigPicture ? 40 : 16);
    }

    void AddText(string text, TextStyle style) => Write(Copy("text", column), text, style);

    /// <summary>
    /// Names that aren't listed get the body style. The "with" makes a changed copy, so the theme's
    /// own small text keeps its colour.
    /// </summary>
    static TextStyle TextStyle(string name) => name switch
    {
        "note" => Theme.Current.Texts["note"],
        "strong" => Theme.Current.Texts["label"],
        "problem" => Theme.Current.Texts["small"] with { Colour = Theme.Current.Colour("berry-text") },
        _ => Theme.Current.Texts["body"],
    };

    static void Write(SceneObject thing, string text, TextStyle style)
    {
        var label = thing.Require<Label>();
        Theme.Current.Style(label, style);
        label.Text = text;
    }

    void AddInput(PageItem item)
    {
        var input = Copy(item.secret ? "secret" : "input", column).Require<InputField>();
        (input.Hint, input.Text, input.Secret) = (item.hint, item.value, item.secret);
        input.Style = Theme.Current.Texts["body"];
        // PageView reads the fields to post from this dictionary, so names have to be unique on a
        // page: a later input replaces an earlier one of the same name.
        inputs[item.name] = input;
    }

    SceneObject AddButton(PageItem item, SceneObject into)
    {
        var made = Copy(item.style, into);
        // Without a width the copied part keeps its own size.
        if (item.width > 0)
            Size(made, item.width, made.Rect.Size.Y);
        Bind(made, item);
        return made;
    }

    /// <summary>
    /// Also used for a card's button, which is part of the card's copy. Actions have to be unique
    /// on a page, since PageView wires clicks only for the buttons it finds in the dictionary.
    /// </summary>
    void Bind(SceneObject made, PageItem item)
    {
        made.Find("caption")!.Require<Label>().Text = item.text;
        buttons[item.action] = made.Require<Button>();
    }

    void AddCard(PageItem item, string part, SceneObject into)
    {
        var card = Copy(part, into);
        card.Find("title")!.Require<Label>().Text = item.title;
        if (card.Find("note") is { } note)
            note.Require<Label>().Text = item.note;
        if (item.button != null)
            Bind(card.Find("button")!, item.button);
        AddPile(card.Find("pile")!, item.icon, item.count);
    }

    /// <summary>Pictures in rows, each a little shorter than the one below it.</summary>
    void AddPile(SceneObject into, string icon, int count)
    {
        // Finds the shortest bottom row whose triangle holds all pictures: for 5 it tries 1 and 3
        // places, then stops at a row of 3 with 6 places. The size follows as 104 - 24 = 80.
        var longest = 1;
        while (longest * (longest + 1) / 2 < count)
            longest++;
        var size = 104 - 8 * longest;
        var rows = 0;
        for (var left = count; left > 0; rows++)
        {
            // Each row has room for one less than the row below, and the top one takes what is
            // left: 5 become 3 and 2.
            var inRow = Math.Min(left, longest - rows);
            left -= inRow;
            for (var i = 0; i < inRow; i++)
            {
                var picture = Copy("picture", into);
                picture.Require<Image>().Sprite = Sprites.Find(icon);
                picture.Rect.SizeDelta = new Vector2(size);
                picture.Rect.AnchorMin = picture.Rect.AnchorMax = picture.Rect.Pivot = new Vector2(0.5f);
                // Centres the row and overlaps its pictures. At size 80 three stand at -56, 0 and
                // 56, and the two above them at -28 and 28, raised by 40.
                picture.Rect.AnchoredPosition = new Vector2((i - (inRow - 1) / 2f) * size * 0.7f, rows * size * 0.5f);
            }
        }
        // The rows were stacked upwards from the middle; this lowers them by half the pile's rise.
        // With two rows of size 80 that is 20, which puts them at -20 and 20.
        foreach (var picture in into.Children)
            picture.Rect.AnchoredPosition -= new Vector2(0, (rows - 1) * size * 0.25f);
    }
}
