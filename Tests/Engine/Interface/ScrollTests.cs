namespace Hollix.Tests;

using System.Numerics;

public sealed class ScrollTests : ScreenTest
{
    readonly ScrollView view;
    readonly Column list;
    int clicks, moved;

    public ScrollTests()
    {
        var frame = Picture("frame", Canvas, width: 200, height: 400);
        view = frame.Add<ScrollView>();
        var window = Box("window", frame);
        window.Rect.Stretch();
        // As in a template: its place is rounded with each new size.
        window.Rect.Pivot = new Vector2(0.5f);
        window.Add<RectClip>();
        list = Box("content", window).Add<Column>();
        (list.Rect.AnchorMax, list.Rect.SizeDelta) = (Vector2.One, Vector2.Zero);
        list.Cross = ChildAlign.Stretch;
        list.Object.Add<ContentFitter>().Horizontal = false;
        view.Content = list.Rect;
        var track = Picture("track", frame, left: 210, width: 10, height: 400);
        view.Thumb = Picture("thumb", track).Rect;
        Fill(10);
        view.Moved += () => moved++;
    }

    void Fill(int cards)
    {
        foreach (var old in list.Object.Children.ToArray()) old.Destroy();
        for (var i = 0; i < cards; i++) Picture("card", list.Object).Add<Button>().Clicked += () => clicks++;
        Run();
    }

    [Fact]
    public void A_drag_moves_the_content_and_clicks_nothing()
    {
        Assert.Equal((new Vector2(0, 600), new Vector2(200, 1000)), (view.Room, list.Rect.Size));
        Drag(view.Object, right: 30, down: -100);
        Assert.Equal((new Vector2(0, 100), 0), (view.Offset, clicks));
        Assert.Equal(1 - 100 / 600f, view.VerticalPosition, 4);
        Tap(view.Object);
        Assert.Equal(1, clicks);
        Assert.True(moved > 0);
    }

    [Fact]
    public void It_glides_on_until_it_is_pressed_or_put_elsewhere()
    {
        void Fling()
        {
            var start = view.Rect.Middle();
            Pointer.Press(start);
            for (var i = 1; i <= 4; i++)
            {
                Pointer.Move(start + new Vector2(0, 15 * i));
                Run();
            }
            Pointer.Release(start + new Vector2(0, 60));
            Run();
        }

        Fling();
        var left = view.Offset.Y;
        Run(0.1);
        Assert.True(view.Offset.Y > left + 5 && view.Speed.Y > 0);
        Press(view.Object);
        var stopped = view.Offset;
        Run(0.3);
        Assert.Equal(stopped, view.Offset);
        Fling();
        view.VerticalPosition = 1;
        Run(0.3);
        Assert.Equal(0, view.Offset.Y);
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void It_gives_a_little_at_the_edge_and_springs_back()
    {
        Drag(view.Object, right: 0, down: 150, letGo: false);
        Assert.InRange(view.Offset.Y, -100, -30);
        Pointer.Release(default);
        Run(1);
        Assert.Equal(0, view.Offset.Y);
        view.Elastic = false;
        Drag(view.Object, right: 0, down: 150, letGo: false);
        Assert.Equal(0, view.Offset.Y);
    }

    [Fact]
    public void The_wheel_and_the_thumb_move_it()
    {
        Pointer.Scroll(view.Rect.Middle(), new Vector2(0, -2));
        Run(1);
        Assert.Equal(240, view.Offset.Y);
        Assert.Equal((160f, -96f), (view.Thumb!.Size.Y, MathF.Round(view.Thumb.AnchoredPosition.Y, 2)));
        Drag(view.Thumb.Object, right: 0, down: 500);
        Assert.Equal((0f, 600f), (view.VerticalPosition, view.Offset.Y));
    }

    [Fact]
    public void The_place_is_kept_when_the_content_is_made_anew()
    {
        view.VerticalPosition = 0.5f;
        Fill(3);
        Assert.Equal((0f, 1f, false), (view.Offset.Y, view.VerticalPosition, view.Thumb!.Parent!.Object.Active));
        Fill(20);
        Assert.Equal(300, view.Offset.Y);
        // For a while the window is large enough for all.
        view.Rect.SizeDelta = new Vector2(200, 2500);
        Run(1);
        Assert.Equal(0, view.Offset.Y);
        view.Rect.SizeDelta = new Vector2(200, 400);
        Run(1);
        Assert.Equal(300, view.Offset.Y);
        view.Show(list.Object.Children[^1].Rect);
        Assert.Equal(1600, view.Offset.Y);
        view.Show(list.Object.Children[3].Rect, smoothly: true);
        Run(1);
        Assert.Equal(300, view.Offset.Y);
    }

    [Fact]
    public void The_bar_takes_room_only_while_there_is_something_to_scroll()
    {
        Fill(2);
        view.BarRoom = 20;
        Fill(10);
        Assert.Equal(180, list.Rect.Size.X);
        Fill(2);
        Assert.Equal(200, list.Rect.Size.X);
    }

    [Fact]
    public void What_is_scrolled_out_is_not_hit_and_a_view_can_be_switched_off()
    {
        var below = new Vector2(100, 1080 - 450);
        Assert.Null(Pointer.At(below));
        view.Enabled = false;
        Drag(view.Object, right: 40, down: 0);
        Assert.Equal((0f, 1), (view.Offset.Y, clicks));
    }

    [Fact]
    public void A_strip_inside_a_list_takes_only_its_own_direction()
    {
        var strip = Picture("strip", list.Object, height: 100);
        strip.MoveToFirst();
        var inner = strip.Add<ScrollView>();
        (inner.Horizontal, inner.Vertical) = (true, false);
        inner.Content = Box("wide", strip, width: 900).Rect;
        Run();
        Drag(strip, right: -50, down: 0);
        Assert.Equal((50f, 0f), (inner.Offset.X, view.Offset.Y));
        Drag(strip, right: 0, down: -50);
        Assert.Equal((50f, 50f), (inner.Offset.X, view.Offset.Y));
    }
}
