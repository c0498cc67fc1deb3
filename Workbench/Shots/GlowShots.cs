namespace CopperKettle.Workbench;

using System.Numerics;
using Hollix;
using NSCopperKettle.View;

/// <summary>Glows in all their kinds, on a plain ground.</summary>
static class GlowShots
{
    public static readonly Shot[] All =
    [
        new("glows", game =>
        {
            game.OpenShop();
            var ground = new SceneObject("Glows", game.Object("Popups"), rect: true);
            ground.Rect.Stretch();
            ground.Add<Image>().Color = Theme.Current.Colour("plum");
            var i = 0;
            foreach (var mode in Enum.GetValues<GlowMode>()) Add(ground, i++, "star", g => g.Mode = mode);
            foreach (var animation in Enum.GetValues<GlowAnimation>().Where(a => a != GlowAnimation.None)) Add(ground, i++, "shard-dust", g => g.Animations = animation);
            Add(ground, i++, "card", g => (g.Size, g.GlowColor) = (40, Theme.Current.Colour("crystal")), new Vector2(300, 160));
            Add(ground, i++, "button-primary", g => (g.Spread, g.Additive) = (0.8f, 1), new Vector2(300, 100));
            Add(ground, i, "gold", g => (g.Size, g.Intensity) = (60, 3));
            game.Run(0.35);
        }),
        new("quality-frames", game =>
        {
            game.OpenShop();
            var ground = new SceneObject("Qualities", game.Object("Popups"), rect: true);
            ground.Rect.Stretch();
            ground.Add<Image>().Color = Theme.Current.Colour("paper");
            string[] goods = ["Sword_2_1", "Robe_2_1", "Staff_3_1", "Bow_2_1", "Armor_1_1"], qualities = ["Basic", "Fine", "Superior", "Epic", "Legendary"];
            for (var i = 0; i < 25; i++)
            {
                var frame = Templates.Create("QualityFrame", ground);
                frame.Rect.AnchoredPosition = new Vector2(i % 5 * 180 + 532, -(i / 5 * 180 + 120));
                frame.Require<QualityFrame>().Setup(goods[i / 5], qualities[i % 5]);
            }
            game.Run(0.3);
        }),
        new("head-icons", game =>
        {
            game.OpenShop();
            var ground = new SceneObject("Heads", game.Object("Popups"), rect: true);
            ground.Rect.Stretch();
            ground.Add<Image>().Color = Theme.Current.Colour("plum");
            var i = 0;
            foreach (var name in (string[])["Colette", "Blair", "Emma", "Virid", "Tamsin", "Maren", "Ysra", "Odile"])
            {
                var place = new SceneObject(name, ground, rect: true);
                place.Rect.SizeDelta = new Vector2(240);
                place.Rect.AnchoredPosition = new Vector2(i % 4 * 440 - 660, i < 4 ? 220 : -220);
                var icon = place.Add<CharacterHeadIcon>();
                var isRound = i++ % 2 == 0;
                icon.SetBackground(isRound ? "Circle" : "card", Theme.Current.Colour(isRound ? "teal" : "copper-light"), Vector2.Zero, 1);
                icon.SetMask("", Vector2.Zero, 1, i <= 4 ? [] : [new(new Vector2(0, 90), new Vector2(200, 160), false)]);
                icon.Setup(name);
                icon.SetGlow(true, Theme.Current.Colour("gold"), 30, 0.2f, 1, GlowAnimation.None, null);
            }
            game.Run(0.5);
        }),
    ];

    static void Add(SceneObject ground, int number, string sprite, Action<UIGlow> set, Vector2? size = null)
    {
        var thing = new SceneObject(sprite, ground, rect: true);
        thing.Rect.SizeDelta = size ?? new Vector2(180);
        thing.Rect.AnchoredPosition = new Vector2(number % 4 * 440 - 660, 330 - number / 4 * 330);
        var image = thing.Add<Image>();
        (image.Sprite, image.Material, image.KeepAspect) = (Sprites.Find(sprite), Materials.Find("UI/Glow"), size == null);
        set(thing.Add<UIGlow>());
    }
}
