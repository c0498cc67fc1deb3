/*
 * Checks the layout containers by building small trees of boxes, running the layout and comparing
 * the places as text. Place and Places turn rectangles into "left top width height" measured from
 * the parent's upper left corner, the form in which expectations are written. Staircase and
 * Resized are helpers that count layouts and note resizes, to show that unchanged parts are left
 * alone. The random test uses Grow and Change to compare a tree laid out step by step with a fresh
 * copy of it. Tests call Layout.Run for the layout alone, or Run for whole frames.
 */
namespace Hollix.Tests;

using System.Globalization;
using System.Numerics;

public sealed class LayoutTests : ScreenTest
{
    /// <summary>Left, top, width and height of each, from the upper left corner of its parent.</summary>
    static string Places(SceneObject parent) => string.Join("  ", parent.Children.Where(c => c.ActiveSelf).Select(c => Place(c.Rect)));

    /// <summary>
    /// LocalPosition, Min and Max have Y growing upwards, so the top is the parent's upper edge
    /// minus the child's. With the parent's edge at 50 and the child's at 45, the top is 5. The
    /// invariant culture keeps the decimal point as the expected texts have it.
    /// </summary>
    static string Place(RectTransform rect)
    {
        var parent = rect.Object.Parent!.Rect;
        var corner = rect.LocalPosition + new Vector3(rect.Min.X, rect.Max.Y, 0);
        return string.Create(CultureInfo.InvariantCulture,
            $"{corner.X - parent.Min.X:0.#} {parent.Max.Y - corner.Y:0.#} {rect.Size.X:0.#} {rect.Size.Y:0.#}");
    }

    static float[] Numbers(string text) => [.. text.Split(' ').Select(n => float.Parse(n, CultureInfo.InvariantCulture))];

    /// <summary>Items are "width height", then growth and least width or height along the container when given.</summary>
    [Theory]
    [InlineData("row", "Start Start", "100 20, 50 30", "10 5 100 20  120 5 50 30")]
    [InlineData("row", "End Center", "100 20, 50 30", "220 40 100 20  330 35 50 30")]
    [InlineData("row", "Center Stretch", "100 20, 50 30", "115 5 100 90  225 5 50 90")]
    [InlineData("row", "Stretch End", "100 20, 50 30", "10 75 205 20  225 65 155 30")]
    [InlineData("row", "End Start", "100 20 1, 50 30 3", "10 5 152.5 20  172.5 5 207.5 30")]
    [InlineData("row", "End Start", "300 20 0 100, 200 30", "10 5 160 20  180 5 200 30")]
    [InlineData("row", "Start Start", "300 20, 200 30", "10 5 300 20  320 5 200 30")]
    [InlineData("column", "Start Start", "100 20, 50 30", "10 5 100 20  10 35 50 30")]
    [InlineData("column", "Center Stretch", "100 20, 50 30", "10 20 370 20  10 50 370 30")]
    [InlineData("column", "End End", "100 20, 50 30 1", "280 5 100 20  330 35 50 60")]
    [InlineData("column", "Start Center", "100 60 0 20, 50 60 0 50", "145 5 100 28  170 43 50 52")]
    public void Lines_place_their_items(string kind, string align, string items, string expected)
    {
        // The padding is left, top, right, bottom, so 370 by 90 is left for items. In the row with
        // growth 1 and 3, 370 less 150 for the items and 10 for the gap leaves 210, shared as 52.5
        // and 157.5: the widths become 152.5 and 207.5.
        var box = Box("box", Canvas, width: 400, height: 100);
        LayoutGroup group = kind == "row" ? box.Add<Row>() : box.Add<Column>();
        group.Spacing = 10;
        group.Padding = new Vector4(10, 5, 20, 5);
        (group.Align, group.Cross) = (Enum.Parse<ChildAlign>(align.Split(' ')[0]), Enum.Parse<ChildAlign>(align.Split(' ')[1]));
        foreach (var item in items.Split(", ").Select(Numbers))
        {
            var made = Box("item", box, width: item[0], height: item[1]);
            if (item.Length == 2) continue;
            var wish = made.Add<LayoutElement>();
            wish.Grow = item[2];
            // Shrinking needs a least size. In the last column 120 is wanted but 80 is there; the
            // items can give up 40 and 10, so the missing 40 is split in that proportion, 32 and
            // 8, leaving 28 and 52. An item without one keeps its size.
            if (item.Length == 4 && kind == "row") (wish.Width, wish.MinWidth) = (item[0], item[3]);
            else if (item.Length == 4) (wish.Height, wish.MinHeight) = (item[1], item[3]);
        }
        Layout.Run();
        Assert.Equal(expected, Places(box));
        // A detour over another size must leave no trace: if a grown or shrunk size were taken as
        // the wanted one, the second comparison would fail.
        box.Rect.SizeDelta = new Vector2(900, 900);
        Layout.Run();
        box.Rect.SizeDelta = new Vector2(400, 100);
        Layout.Run();
        Assert.Equal(expected, Places(box));
    }

    [Theory]
    [InlineData(0, "Start", "0 0 100 50  110 0 100 50  0 70 100 50", 120)]
    [InlineData(1, "Center", "75 0 100 50  75 70 100 50  75 140 100 50", 190)]
    [InlineData(3, "End", "-70 0 100 50  40 0 100 50  150 0 100 50", 50)]
    public void Grids_break_into_rows(int columns, string align, string expected, float height)
    {
        // With 0 columns as many fit as the width allows: two cells and a gap take 210 of 250,
        // three would take 320. Two rows of 50 and a gap of 20 make the height 120. Three fixed
        // columns aligned to the end overflow to the left, at 250 - 320 = -70.
        var box = Box("box", Canvas, width: 250);
        var grid = box.Add<Grid>();
        (grid.Cell, grid.Spacing, grid.RowSpacing) = (new Vector2(100, 50), 10, 20);
        (grid.Columns, grid.Align) = (columns, Enum.Parse<ChildAlign>(align));
        box.Add<ContentFitter>().Horizontal = false;
        for (var i = 0; i < 3; i++) Box("item", box);
        Layout.Run();
        Assert.Equal(expected, Places(box));
        Assert.Equal(height, box.Rect.Size.Y);
    }

    [Fact]
    public void Order_hiding_and_removal_move_the_others_up()
    {
        var box = Box("box", Canvas, width: 400);
        box.Add<Row>();
        var (a, b, c) = (Box("a", box, width: 10), Box("b", box, width: 20), Box("c", box, width: 30));
        Run();
        Assert.Equal("0 0 10 100  10 0 20 100  30 0 30 100", Places(box));
        // The new order counts at once, and the hidden item leaves no gap behind.
        c.MoveToFirst();
        b.SetActive(false);
        Run();
        Assert.Equal("0 0 30 100  30 0 10 100", Places(box));
        c.Destroy();
        b.SetActive(true);
        Run();
        Assert.Equal("0 0 10 100  10 0 20 100", Places(box));
        // An ignored item stays where it was, at 0, while the next one is placed as if it weren't
        // there.
        a.Add<LayoutElement>().Ignored = true;
        Run();
        Assert.Equal("0 0 10 100  0 0 20 100", Places(box));
    }

    [Fact]
    public void Text_is_wrapped_at_the_width_it_gets_and_everything_around_it_follows()
    {
        var window = Box("window", Canvas, width: 300);
        var column = window.Add<Column>();
        column.Cross = ChildAlign.Stretch;
        window.Add<ContentFitter>().Horizontal = false;
        var line = Box("line", window);
        var row = line.Add<Row>();
        Box("icon", line, width: 40, height: 40);
        var label = Box("text", line).Add<Label>();
        label.LineHeight = 30;
        label.Text = "Short";
        Box("foot", window, height: 10);
        Layout.Run();
        // The icon's 40 is taller than one line of 30, so it decides the height; the foot adds 10.
        Assert.Equal((40, 50), (line.Rect.Size.Y, window.Rect.Size.Y));

        label.Text = "A text that is far too long for one line of this little window";
        Layout.Run();
        // The icon takes 40 of the 300, so the text has to wrap at 260. The height for that width
        // must reach the line, the foot's position and the window.
        var height = label.PreferredSize(260).Y;
        Assert.True(height >= 90);
        Assert.Equal(new Vector2(260, height), label.Rect.Size);
        Assert.Equal($"0 0 300 {height}  0 {height} 300 10", Places(window));
        Assert.Equal(height + 10, window.Rect.Size.Y);
    }

    [Fact]
    public void Shapes_are_kept_inside_the_parent_or_cover_it()
    {
        var frame = Box("frame", Canvas, width: 400, height: 100);
        var shape = Box("shape", frame).Add<AspectFitter>();
        // Width divided by height. Inside 400 by 100 the height limits it to 200 by 100; covering
        // the same frame takes the full width and so 400 by 200, which sticks out.
        shape.Aspect = 2;
        Layout.Run();
        Assert.Equal(new Vector2(200, 100), shape.Rect.Size);
        shape.Cover = true;
        Layout.Run();
        Assert.Equal(new Vector2(400, 200), shape.Rect.Size);
        frame.Rect.SizeDelta = new Vector2(100, 100);
        Layout.Run();
        Assert.Equal(new Vector2(200, 100), shape.Rect.Size);
    }

    /// <summary>
    /// Puts each item at the lower right corner of the one before, so the container wants the sum
    /// of the widths and the sum of the heights. Placed counts how often it was laid out.
    /// </summary>
    sealed class Staircase : LayoutGroup
    {
        public int Placed;
        protected override Need Width() => Need.Fixed(Items.Sum(i => Layout.Width(i).Wanted));
        protected override Need Height(float width) => Need.Fixed(Items.Sum(i => Layout.Height(i, width).Wanted));

        protected override void Place()
        {
            Placed++;
            var at = Vector2.Zero;
            foreach (var item in Items)
            {
                Put(item, at);
                at += item.Size;
            }
        }
    }

    sealed class Resized : Component
    {
        /// <summary>
        /// Holds the new size for each time the component was told of a resize.
        /// </summary>
        public List<Vector2> Sizes = [];
        protected override void WhenResized() => Sizes.Add(Rect.Size);
    }

    [Fact]
    public void Only_what_changed_is_laid_out_and_only_what_was_resized_is_told()
    {
        var outer = Box("outer", Canvas);
        var stairs = outer.Add<Staircase>();
        outer.Add<ContentFitter>();
        var card = Box("card", outer, width: 50, height: 60);
        var inside = Box("inside", card);
        // Follows the card but stays 10 narrower: 40 wide in a card of 50, 20 in one of 30.
        inside.Rect.Stretch(right: 10);
        var inner = inside.Add<Staircase>();
        var ear = inside.Add<Resized>();
        Box("other", outer, width: 70, height: 80);
        Run();
        Assert.Equal("0 0 50 60  50 60 70 80", Places(outer));
        Assert.Equal(new Vector2(120, 140), outer.Rect.Size);
        var (before, beforeInner) = (stairs.Placed, inner.Placed);

        Run(1);
        // Moving the container changes no size, so neither staircase is placed again.
        outer.Rect.AnchoredPosition += Vector2.One;
        Run();
        Assert.Equal((before, beforeInner), (stairs.Placed, inner.Placed));

        // The inner box gets its size from the card and not from its content, so a new child
        // concerns the inner staircase alone.
        Box("step", inside);
        Run();
        Assert.Equal((before, beforeInner + 1), (stairs.Placed, inner.Placed));
        card.Rect.SizeDelta = new Vector2(30, 60);
        Run();
        Assert.Equal((before + 1, beforeInner + 2), (stairs.Placed, inner.Placed));
        // Two sizes for the whole test: the first layout and the narrower card. Idle frames, the
        // move and the new child told it nothing.
        Assert.Equal([new Vector2(40, 60), new Vector2(20, 60)], ear.Sizes);
    }

    [Fact]
    public void Containers_follow_the_window()
    {
        var bar = Box("bar", Canvas);
        bar.Rect.Stretch();
        bar.Add<Row>().Align = ChildAlign.End;
        Box("item", bar);
        Run();
        Assert.Equal("1820 0 100 100", Places(bar));
        Screen.Resize(1080, 1080);
        Run();
        // The bar's width after the resize is read from the bar itself, so the check holds
        // whatever scale the canvas takes: the item of 100 still ends at the right edge.
        Assert.Equal(bar.Rect.Size.X - 100, bar.Children[0].Rect.LocalPosition.X - bar.Rect.Min.X, 1);
    }

    /// <summary>Whatever happens to a screen, what is laid out step by step looks like the same screen made anew.</summary>
    [Fact]
    public void Step_by_step_comes_to_the_same_as_all_at_once()
    {
        for (var seed = 0; seed < 150; seed++)
        {
            // The seed fixes the tree and its changes, so a failing case can be repeated. Another
            // call to random in Grow or Change shifts all that follows it.
            var random = new Random(seed);
            var top = Box("top", Canvas, width: 600, height: 500);
            Grow(top, random, depth: 3);
            Layout.Run();
            for (var change = 0; change < 12; change++)
            {
                var all = top.All<Component>().Select(c => c.Object).Distinct().Append(top).ToArray();
                var what = Change(all[random.Next(all.Length)], random);
                Layout.Run();
                // The copy is laid out from the present settings, so a difference means that the
                // old tree kept something stale.
                var fresh = top.Copy(Canvas);
                Layout.Run();
                // Seed and change stand on both sides, so they don't affect the comparison but
                // appear in the message when it fails.
                Assert.Equal($"{seed} {what}\n{Tree(fresh)}", $"{seed} {what}\n{Tree(top)}");
                fresh.Destroy();
            }
            top.Destroy();
        }
    }

    /// <summary>
    /// A hidden object's place isn't compared, since layout needn't keep it up to date; its
    /// children are still listed.
    /// </summary>
    static string Tree(SceneObject at, string indent = "") =>
        $"{indent}{at.Name} {(at.ActiveSelf ? Place(at.Rect) : "hidden")}\n"
        + string.Concat(at.Children.Select(c => Tree(c, indent + "  ")));

    /// <summary>
    /// Gives the object perhaps a container and a fitter, then one to three children, which may
    /// grow in turn. Depth falls by one with each level, and at 0 the children get just a label or
    /// an image.
    /// </summary>
    static void Grow(SceneObject at, Random random, int depth)
    {
        LayoutGroup? group = random.Next(5) switch { 0 => at.Add<Row>(), 1 or 2 => at.Add<Column>(), 3 => at.Add<Grid>(), _ => null };
        if (group != null)
            (group.Align, group.Cross, group.Spacing, group.Padding) =
                ((ChildAlign)random.Next(4), (ChildAlign)random.Next(4), random.Next(3) * 5, new Vector4(random.Next(3), 2, 0, 4));
        if (random.Next(3) == 0) at.Add<ContentFitter>().Horizontal = random.Next(2) == 0;
        for (var i = random.Next(1, 4); i > 0; i--)
        {
            var child = Box("box", at, random.Next(50), random.Next(50), random.Next(20, 200), random.Next(20, 200));
            if (random.Next(4) == 0) child.Rect.Stretch(right: 10);
            // Growth may be 0, which adds the element without any wish to grow.
            if (random.Next(4) == 0) child.Add<LayoutElement>().Grow = random.Next(3);
            if (depth > 0 && random.Next(3) > 0) Grow(child, random, depth - 1);
            else if (random.Next(2) == 0) child.Add<Label>().Text = "Some words to wrap"[..random.Next(1, 18)];
            else child.Add<Image>();
        }
    }

    /// <summary>
    /// Makes one random change and returns its name for the failure message. Where a guard fails,
    /// such as text on an object without a label, the default applies, so something is set in any
    /// case. The top box is never hidden, as that would leave nothing to compare.
    /// </summary>
    static string Change(SceneObject at, Random random)
    {
        switch (random.Next(7))
        {
            case 0 when at.Name != "top":
                at.SetActive(!at.ActiveSelf);
                return "shown or hidden";
            case 1:
                at.Rect.SizeDelta = new Vector2(random.Next(20, 300), random.Next(20, 300));
                return "resized";
            case 2 when at.Get<Label>() is { } label:
                label.Text += " and more";
                return "text";
            case 3:
                at.SiblingIndex = random.Next(3);
                return "order";
            case 4:
                Box("new", at, width: random.Next(100)).Add<Image>();
                return "new child";
            case 5 when at.Get<LayoutGroup>() is { } group:
                group.Spacing++;
                return "spacing";
            default:
                var wish = at.GetOrAdd<LayoutElement>();
                wish.MinWidth = random.Next(100);
                wish.Ignored = random.Next(4) == 0;
                return "wish";
        }
    }

    [Fact]
    public void What_is_given_another_place_while_it_comes_in_arrives_there()
    {
        var queue = Box("queue", Canvas, 10, 20);
        queue.Add(new Entrance { Offset = new Vector2(0, -24) });
        Run(0.06);
        Assert.True(queue.Rect.AnchoredPosition.Y < -20);
        queue.Rect.AnchoredPosition = new Vector2(10, 128);
        Run(0.02);
        // The entrance starts 24 below the target. When the target moves to 128 midway, the rest
        // of the way has to lie between 104 and 128 and not lead back to the old place.
        Assert.InRange(queue.Rect.AnchoredPosition.Y, 104, 127.9f);
        Run(0.3);
        Assert.Equal(new Vector2(10, 128), queue.Rect.AnchoredPosition);
    }
}
