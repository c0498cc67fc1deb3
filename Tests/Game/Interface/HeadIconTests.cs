namespace CopperKettle.Tests.Interface;

using System.Numerics;
using NSCopperKettle.View;

public sealed class HeadIconTests : ShopGame
{
    CharacterHeadIcon Make()
    {
        var place = new SceneObject("icon", Game.Object("Popups"), rect: true);
        place.Rect.SizeDelta = new Vector2(200);
        return place.Add<CharacterHeadIcon>();
    }

    static Figure? Shown(CharacterHeadIcon icon) => icon.Object.Find("Viewport")?.First<Figure>();

    [Fact]
    public void The_last_one_asked_for_is_shown_framed_on_her_head()
    {
        var icon = Make();
        icon.SetBackground("cIrClE", Color.White, Vector2.Zero, 1.2f);
        Assert.Equal(new Vector2(240), icon.Object.Find("Background")!.Rect.Size);
        icon.Setup("Colette");
        icon.Setup("Emma");
        Game.Run(0.3);
        var figure = Shown(icon)!;
        Assert.Equal("Emma", figure.Person);
        Assert.Single(icon.Object.Find("Viewport")!.Children);
        var head = figure.FindBone("head")!.Position * figure.MeshScale + figure.MeshOffset;
        var inIcon = icon.Rect.FromScreen(figure.Transform.ToScreen(head));
        Assert.True(inIcon.Y is < 0 and > -100 && MathF.Abs(inIcon.X) < 40, inIcon.ToString());
        icon.Clear();
        Assert.Null(Shown(icon));
    }

    [Fact]
    public void A_given_frame_fills_the_icon_and_a_new_figure_takes_the_tint()
    {
        var icon = Make();
        icon.CrossFadeTint(new Color(0.5f, 0.5f, 0.5f), 0, true, true, true);
        icon.SetFrame(new Vector2(0, 5), 2);
        icon.Setup("Blair");
        Game.Run(0.3);
        var figure = Shown(icon)!;
        Assert.Equal(0.5f, figure.Color.R);
        var (low, high) = (At(new Vector2(-1, 4)), At(new Vector2(1, 6)));
        Assert.True((low - new Vector2(-100)).Length() < 1 && (high - new Vector2(100)).Length() < 1, $"{low} {high}");

        Vector2 At(Vector2 point) => icon.Rect.FromScreen(figure.Transform.ToScreen(point * figure.MeshScale + figure.MeshOffset));
    }
}
