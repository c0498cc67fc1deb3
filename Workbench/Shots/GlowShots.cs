/*
 * Builds sheets that lay many variants of one visual side by side for comparison. Sheet opens the
 * shop, covers it with a coloured sheet and passes that to the shot's fill step. The fill steps
 * count through a single number, place each item with Place, and derive its look from the same
 * number by division and remainder. The row count, column count and lengths of the name lists
 * therefore belong together and must change together.
 */
namespace CopperKettle.Workbench;

using System.Numerics;
using Hollix;
using NSCopperKettle.View;

/// <summary>Screens full of light: things that glow in every way, goods in the frames of their quality, and heads in icons.</summary>
static class GlowShots
{
    static readonly string[] goods = ["Sword_2_1", "Robe_2_1", "Staff_3_1", "Bow_2_1", "Armor_1_1"];
    static readonly string[] qualities = ["Basic", "Fine", "Superior", "Epic", "Legendary"];
    static readonly string[] things = ["star", "rarity-epic", "shard-dust", "level-badge", "Sword_2_1", "card"];
    static readonly string[] colours = ["gold", "superior", "epic", "fine", "copper-light"];

    public static readonly Shot[] All =
    [
        Sheet("glows", "plum", sheet =>
        {
            var animations = Enum.GetValues<GlowAnimation>();
            // Six rows of seven: i / 7 picks the thing and i % 7 the animation, so things needs
            // six entries and GlowAnimation at least seven values.
            for (var i = 0; i < 42; i++)
            {
                var image = Place(sheet, i, 7, 150).Add<Image>();
                (image.Sprite, image.Material) = (Sprites.Find(things[i / 7]), Materials.Find("UI/Glow"));
                // The row also sets the kind of glow: row 1 is inner, row 2 both, the rest outer;
                // rows 3 to 5 are larger, row 4 has a wide spread and row 5 is additive. For i =
                // 30, row 4 and column 2, this gives Sword_2_1 in gold with the third animation,
                // size 36 and spread 0.8.
                var glow = image.Object.Add<UIGlow>();
                (glow.Animations, glow.Mode, glow.GlowColor) = (animations[i % 7], i / 7 is 1 ? GlowMode.Inner : i / 7 is 2 ? GlowMode.Both : GlowMode.Outer, Theme.Current.Colour(colours[i % 5]));
                (glow.Size, glow.Spread, glow.Additive) = (i / 7 < 3 ? 20 : 36, i / 7 == 4 ? 0.8f : 0.2f, i / 7 == 5 ? 1 : 0);
            }
        }),
        Sheet("quality-frames", "paper", sheet =>
        {
            // Five goods down and five qualities across, so i = 7 is Robe_2_1 in Superior.
            for (var i = 0; i < 25; i++)
            {
                var frame = Templates.Create("QualityFrame", Place(sheet, i, 5, 128));
                frame.Require<QualityFrame>().Setup(goods[i / 5], qualities[i % 5]);
            }
        }),
        Sheet("head-icons", "plum", sheet =>
        {
            var people = People.All.Select(p => p.Name).ToArray();
            // Everyone appears twice, first with an empty list for the mask and then with one
            // entry in it.
            for (var i = 0; i < 2 * people.Length; i++)
            {
                var icon = Place(sheet, i, 6, 200).Add<CharacterHeadIcon>();
                // Round and card backgrounds take turns. In six columns this makes them alternate
                // along a row.
                var isRound = i % 2 == 0;
                icon.SetBackground(isRound ? "Circle" : "card", Theme.Current.Colour(isRound ? "teal" : "copper-light"), Vector2.Zero, 1);
                // In the lower rows the head rises above its frame.
                icon.SetMask("", Vector2.Zero, 1, i < people.Length ? [] : [new(new Vector2(0, 60), new Vector2(180), true)]);
                icon.Setup(people[i % people.Length]);
                // Each third icon pulses and the others glow steadily, so both can be compared on
                // one sheet.
                icon.SetGlow(true, Theme.Current.Colour("gold"), 24, 0.2f, 1, i % 3 == 0 ? GlowAnimation.Pulse : GlowAnimation.None, null);
            }
        }),
    ];

    static Shot Sheet(string name, string colour, Action<SceneObject> fill) => new(name, game =>
    {
        game.OpenShop();
        // Placed under Popups and stretched over it, so that the sheet covers the shop behind.
        var sheet = new SceneObject(name, game.Object("Popups"), rect: true);
        sheet.Rect.Stretch();
        sheet.Add<Image>().Color = Theme.Current.Colour(colour);
        fill(sheet);
        game.Run(0.5);
    });

    /// <summary>One of many in even rows.</summary>
    static SceneObject Place(SceneObject sheet, int number, int columns, float size)
    {
        var place = new SceneObject("place", sheet, rect: true);
        // Anchored to the middle of the upper edge, so x is measured from the centre and y
        // downwards as negative numbers.
        place.Rect.AnchorMin = place.Rect.AnchorMax = new Vector2(0.5f, 1);
        place.Rect.SizeDelta = new Vector2(size);
        // The remainder gives the column, centred around 0, and the whole division gives the row.
        // For number 8 of 7 columns at size 150: column 1 gives (1 - 3) * 240 = -480, and row 1
        // gives -1.5 * 180 - 10 = -280.
        place.Rect.AnchoredPosition = new Vector2((number % columns - (columns - 1) / 2f) * (size + 90), -(number / columns + 0.5f) * (size + 30) - 10);
        return place;
    }
}
