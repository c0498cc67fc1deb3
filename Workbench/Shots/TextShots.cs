/*
 * Lays a sheet over the game and writes on it, so that fonts, markup, alignment and input fields
 * can be judged side by side. Styles draws a row for each text style of the theme; Labels draws a
 * grid of cases and has Fields add the input fields below. Sheet must come first, since the others
 * hang their boxes on what it returns. Places are given from the top left corner of a 1920x1080
 * sheet, which Box turns into anchored positions.
 */
namespace CopperKettle.Workbench;

using System.Numerics;
using CopperKettle.Trying;
using Hollix;

/// <summary>Every text style of the theme in three languages, and what a label can do.</summary>
static class TextShots
{
    const string English = "Rings, kettles & 12,480 coins", German = "Größere Öfen für 9.650 Taler", Russian = "Медный чайник за 1 250 монет";
    const string Long = "Every kettle that leaves the shop makes somebody's morning a little warmer.";

    public static readonly Shot[] All = [new("text-styles", Styles, "new"), new("text-labels", Labels, "new")];

    static void Styles(HeadlessGame game)
    {
        var sheet = Sheet(game);
        var y = 20f;
        foreach (var (name, style) in Theme.Current.Texts)
        {
            // Light letters would be lost on the paper, so a style with more than 0.7 of red gets
            // a plum strip, added before the text to lie behind it.
            var isLight = style.Colour.R > 0.7f;
            if (isLight) Box(sheet, 200, y, 1700, style.Line + 8).Add<Image>().Color = Theme.Current.Colour("plum");
            Write(sheet, 20, y, 170, style.Line + 8, name, Theme.Current.Texts["note"]);
            var x = 216f;
            foreach (var text in (string[])[English, German, Russian])
            {
                // The three languages start at 216, 776 and 1336; the last ends at 1876, within
                // the strip that ends at 1900.
                Write(sheet, x, y, 540, style.Line + 8, text, style).AutoSize = name == "display";
                x += 560;
            }
            // A box is 8 higher than its line and the row moves on by 24, which leaves 16 between
            // rows.
            y += style.Line + 24;
        }
    }

    static void Labels(HeadlessGame game)
    {
        var sheet = Sheet(game);
        var body = Theme.Current.Texts["body"];
        var at = 0;
        // Fills the grid from left to right, four to a row. The fifth case has at = 4, so it
        // stands at x = 20 and y = 20 + 150 = 170. The label is returned so that a caller can
        // change it after the body style is set.
        Label Case(string text, float width = 440, float height = 120)
        {
            var (x, y) = (20 + at % 4 * 470, 20 + at / 4 * 150);
            at++;
            Box(sheet, x, y, width, height).Add<Image>().Color = Theme.Current.Colour("parchment");
            return Write(sheet, x, y, width, height, text, body);
        }
        Case(Long);
        Case(Long).Align = TextAlign.Center;
        Case(Long).Align = TextAlign.Right;
        Case(Long + " " + Long + " " + Long).AutoSize = true;
        Case(Long + " " + Long).Ellipsis = true;
        Case("One line that is too long for its place, with dots", height: 40).Ellipsis = true;
        Case("<b>bold</b> <i>slanted</i> <u>under</u> <s>struck</s> <color=#982828>red <b>and bold</b></color> <size=150%>large</size> <size=15>small</size>");
        Case("<gradient=\"Position 1\">1</gradient>. <gradient=\"Position 2\">2</gradient>. <gradient=\"Position 3\">3</gradient>. <size=200%><gradient=\"Position 1\">Ada</gradient></size>");
        Case("<font=\"OpenSans\" material=\"UI-FONT SDF - OUTLINE\"><color=#FFFFFF>1,000</color></font> coins in a row").FontSize = 36;
        // Without rich text the tags are shown as they were typed.
        Case("<b>Plain</b> text of a player").RichText = false;
        Case("Arrows → ✓ ★, 你好，世界。 100 ₽");
        Case("שלום Ada, יש לך 12 מטבעות").Align = TextAlign.Right;
        Case("Donaudampfschifffahrtsgesellschaftskapitänsmütze", 300);
        Case("Donaudampfschifffahrtsgesellschaftskapitänsmütze", 300).AutoSize = true;
        var tilted = Case("Tilted, and still smooth");
        tilted.Rect.Angle = 8;
        tilted.FontSize = 20;
        var outlined = Case("OUTLINE");
        // Styles the label a second time, replacing the body style that Case gave it.
        Theme.Current.Style(outlined, Theme.Current.Texts["display"]);
        foreach (var size in (int[])[13, 16, 20, 24]) Case($"{size}: Quick waxy jugs fizz 0123456789").FontSize = size;
        // The 20 cases fill five rows, the last from 620 to 740, so the fields can begin at 780.
        Fields(sheet);
        game.Run(0.1);
    }

    static void Fields(SceneObject sheet)
    {
        InputField Field(float x, float y, string text, float height = 64)
        {
            var field = Box(sheet, x, y, 440, height).Add<InputField>();
            (field.Style, field.Hint, field.MaxLength, field.Text) = (Theme.Current.Texts["body"], "Your gift code", 200, text);
            return field;
        }
        Field(20, 780, "");
        Field(490, 780, "hush-hush").Secret = true;
        Field(20, 860, "Not now").Interactable = false;
        var lines = Field(490, 860, "", 180);
        // Set before the text, which has line breaks in it.
        lines.MultiLine = true;
        lines.Text = $"{Long}\n\nNew line";
        var used = Field(20, 940, "A line that goes on and on and on to its end");
        // Keys go to what has the focus, so this comes first. From the end, three steps to the
        // left by word with Shift held select "to its end".
        Focus.Set(used);
        Keys.Press(Key.End);
        for (var i = 0; i < 3; i++) Keys.Press(Key.Left, KeyModifiers.Control | KeyModifiers.Shift);
    }

    static SceneObject Sheet(HeadlessGame game)
    {
        game.Run(0.1);
        var sheet = Scenes.Persistent.Add(new SceneObject("sheet", rect: true));
        // The high order puts the sheet in front of the game's own screens, which keep running
        // behind it.
        sheet.Add<ScreenCanvas>().Order = 10_000;
        var paper = Box(sheet, 0, 0, 1920, 1080).Add<Image>();
        paper.Color = Theme.Current.Colour("paper");
        return sheet;
    }

    static SceneObject Box(SceneObject parent, float x, float y, float width, float height)
    {
        var box = new SceneObject("box", parent, rect: true);
        // Both anchors are the top left corner, and y grows upwards there, hence the minus. The
        // position is that of the middle: a box of 440x120 at 20, 170 lies at 240, -230.
        box.Rect.AnchorMin = box.Rect.AnchorMax = new Vector2(0, 1);
        (box.Rect.SizeDelta, box.Rect.AnchoredPosition) = (new Vector2(width, height), new Vector2(x + width / 2, -y - height / 2));
        return box;
    }

    static Label Write(SceneObject parent, float x, float y, float width, float height, string text, TextStyle style)
    {
        var label = Box(parent, x, y, width, height).Add<Label>();
        // The style comes before anything a caller sets, so a size or alignment given afterwards
        // is kept.
        Theme.Current.Style(label, style);
        label.Text = text;
        return label;
    }
}
