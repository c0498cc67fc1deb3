namespace Hollix.Tests;

using System.Numerics;
using System.Text;
using SkiaSharp;

public sealed class FigureTests : ScreenTest
{
    public FigureTests() => People.Index(Path.Combine(Kit.Content, "Figures", "Parts"));

    Figure Show(string person, FigureKind kind = FigureKind.Portrait, float width = 320, float height = 450)
    {
        var figure = Box(person, Canvas, 100, 100, width, height).Add<Figure>();
        (figure.Person, figure.Kind) = (person, kind);
        return figure;
    }

    static SKBitmap Picture(int width, int height, Action<SKCanvas> paint)
    {
        var picture = new SKBitmap(new SKImageInfo(width, height));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.White);
        paint(canvas);
        return picture;
    }

    [Fact]
    public void Somebody_shown_in_two_sizes_is_soon_seen_in_both()
    {
        Renderer.IsLive = true;
        var art = FigureArt.Of(People.All.First(), FigureKind.Portrait);
        var areThere = false;
        // Every frame asks for both.
        for (var frame = 0; frame < 100 && !areThere; frame++)
        {
            areThere = art.IsReady(1.5f) & art.IsReady(2.5f);
            if (!areThere) Thread.Sleep(100);
        }
        Assert.True(areThere);
    }

    /// <summary>Somebody was about to be shown that large, and left.</summary>
    [Fact]
    public void A_picture_that_is_painted_once_is_sharp_whatever_sizes_are_there()
    {
        var person = People.All.First();
        SKBitmap Head() => Picture(660, 660, canvas =>
        {
            canvas.Scale(2);
            FigureIcon.Head(person).Paint(canvas);
        });
        using var sharp = Head();
        FigureArt.Forget();
        var art = FigureArt.Of(person, FigureKind.Portrait);
        art.At(0.2f);
        Renderer.IsLive = true;
        art.IsReady(2);
        using var painted = Head();
        Assert.Equal(sharp.Bytes, painted.Bytes);
    }

    [Fact]
    public void Of_many_who_were_only_seen_large_these_pictures_go_and_everybody_can_still_be_seen_at_once()
    {
        Renderer.IsLive = true;
        var everybody = People.All.Select(person => FigureArt.Of(person, FigureKind.Portrait)).ToArray();
        SpinWait.SpinUntil(() => everybody.Count(art => art.IsReady(2)) == everybody.Length && !Renderer.IsPaintingBeside, TimeSpan.FromSeconds(60));
        using var frame = Picture(64, 64, Renderer.Draw);
        Assert.InRange(SpriteMemory.Bytes, 0, SpriteMemory.BudgetAt(Screen.Width, Screen.Height));
        Assert.All(everybody, art => Assert.True(art.CanBeSeen));
    }

    /// <summary>Files are read side by side, and a busy computer may come to the drawings last.</summary>
    [Fact]
    public void People_stay_known_whichever_files_are_read_first()
    {
        Sprites.Clear();
        People.Index(Path.Combine(Kit.Content, "Figures", "Parts"));
        Sprites.Read(Kit.Content);
        Assert.True(Sprites.Exists("Colette"));
        Assert.True(Sprites.Exists("Gold"));
    }

    [Fact]
    public void Everybody_looks_as_a_general_reader_of_drawings_shows_them()
    {
        Assert.NotEmpty(People.All);
        Assert.True(People.All.All(person => Sprites.Exists(person.Name) && person.Age >= 18));
        foreach (var person in People.All)
            foreach (var kind in Enum.GetValues<FigureKind>())
            {
                var text = People.Compose(person, kind);
                Assert.DoesNotContain('{', text);
                if (person.Name is not ("Colette" or "Ysra" or "Marlo")) continue;
                var art = FigureArt.Of(person, kind);
                var (width, height) = ((int)art.Size.X / 2, (int)art.Size.Y / 2);
                var skeleton = new Skeleton(art);
                skeleton.Update();
                using var ours = Picture(width, height, canvas =>
                {
                    canvas.Scale(0.5f);
                    skeleton.Draw(canvas, 0.5f, "Idle");
                });
                using var general = Picture(width, height, canvas =>
                {
                    canvas.Scale(0.5f);
                    canvas.DrawPicture(Drawing.From(Encoding.UTF8.GetBytes(text), person.Name).Picture);
                });
                double difference = 0;
                var (a, b) = (ours.Bytes, general.Bytes);
                for (var i = 0; i < a.Length; i++) difference += Math.Abs(a[i] - b[i]);
                Assert.InRange(difference / a.Length, 0, 1.2);
            }
    }

    [Fact]
    public void Bones_are_where_the_picture_shows_them()
    {
        var figure = Show("Colette");
        figure.Still = true;
        Assert.Equal(9, figure.DataHeight * Figure.AssetScale, 3);
        Vector2 Seen(string bone) => figure.FindBone(bone)!.Position * figure.MeshScale + figure.MeshOffset;
        var (hips, chest, neck, head) = (Seen("hips"), Seen("chest"), Seen("neck"), Seen("head"));
        Assert.True(hips.Y < chest.Y && chest.Y < neck.Y && neck.Y < head.Y);
        // The origin of the rectangle is its upper left corner; the drawing is 640x900 and half as large here.
        Assert.Equal(new Vector2(163, -159), head, new Near(1));
        Assert.Null(figure.FindBone("tail"));
        Assert.True(figure.Hit(head) && !figure.Hit(new Vector2(5, -5)));
        figure.Rect.SizeDelta = new Vector2(640, 450);
        Assert.Equal(323, Seen("head").X, 0);
    }

    sealed class Near(float by) : IEqualityComparer<Vector2>
    {
        public bool Equals(Vector2 a, Vector2 b) => Vector2.Distance(a, b) <= by;
        public int GetHashCode(Vector2 v) => 0;
    }

    [Fact]
    public void It_walks_where_it_is_told_and_looks_there_afterwards()
    {
        var figure = Show("Emma", FigureKind.MapFront);
        foreach (var (x, y, kind, mirrored) in new[]
                 {
                     (1, 1, FigureKind.MapRear, false), (-1, 1, FigureKind.MapRear, true), (-1, -1, FigureKind.MapFront, true), (1, -1, FigureKind.MapFront, false),
                 })
        {
            figure.Heading = new Vector2(x, y);
            Assert.Equal((kind, mirrored), (figure.Kind, figure.Mirrored));
        }
        Run(0.1);
        Assert.InRange(Math.Abs(figure.FindBone("legL")!.Angle), 5, 16);
        figure.Heading = Vector2.Zero;
        Run(0.1);
        Assert.Equal((0, FigureKind.MapFront), (figure.FindBone("legL")!.Angle, figure.Kind));
    }

    [Fact]
    public void A_named_movement_ends_once_and_somebody_can_have_the_last_word_on_the_bones()
    {
        var figure = Show("Virid");
        var done = 0;
        Assert.True(figure.HasAnimation("animation") && figure.HasAnimation("Worried") && !figure.HasAnimation("Flying"));
        figure.Play("animation", whenDone: () => done++);
        Run(1);
        Assert.Equal(("Happy", 0), (figure.Face, done));
        Run(1.5);
        Assert.Equal(("Idle", 1), (figure.Face, done));
        figure.Play("animation", whenDone: () => done++);
        figure.ClearAnimation();
        Run(2);
        Assert.Equal(1, done);
        figure.Posed += body => body.FindBone("head")!.Angle = 30;
        Run(0.2);
        Assert.Equal(30, figure.FindBone("head")!.Angle);
    }

    [Fact]
    public void A_written_movement_has_its_faces_and_goes_on_if_it_is_one_that_does()
    {
        var figure = Show("Tamsin", FigureKind.MapFront);
        figure.Play("Shrug");
        Run(1);
        Assert.Equal("Worried", figure.Face);
        Assert.InRange(figure.FindBone("armR")!.Angle, 10, 90);
        Run(1.5);
        Assert.Equal("Idle", figure.Face);
        Assert.InRange(figure.FindBone("armR")!.Angle, -5, 5);
        figure.Play("Wait");
        Run(28);
        Assert.Equal("Annoyed", figure.Face);
        // A staff isn't swung about.
        float Reach(string person)
        {
            var other = Show(person, FigureKind.MapFront);
            other.Play("Rejoice");
            Run(0.6);
            return Math.Abs(other.FindBone("armL")!.Angle);
        }
        Assert.True(Reach("Ysra") < Reach("Tamsin") / 2);
    }

    [Fact]
    public void Hair_swings_when_the_figure_is_moved_unless_it_is_told_not_to()
    {
        float Swing(Action<Figure> prepare)
        {
            var figure = Show("Colette");
            prepare(figure);
            Run(0.5);
            var largest = 0f;
            figure.Posed += body => body.FindBone("hair-back")!.Angle = 0;
            Run(0.1);
            for (var i = 0; i < 30; i++)
            {
                figure.Rect.AnchoredPosition += new Vector2(20, 0);
                Run();
                if (MathF.Abs(figure.FindBone("hair-back")!.Angle) > MathF.Abs(largest)) largest = figure.FindBone("hair-back")!.Angle;
            }
            return largest;
        }

        // Moved to the right, its ends stay behind on the left.
        Assert.InRange(Swing(_ => { }), -12, -4);
        Assert.InRange(Swing(figure => figure.MovementInheritance = Vector2.Zero), -1, 1);
        var still = Show("Colette");
        still.MovementInheritance = Vector2.Zero;
        Assert.Equal(Vector2.Zero, still.Object.Copy(Canvas).Require<Figure>().MovementInheritance);
        Assert.Equal(0, Swing(figure => figure.Springs[0].Mix = 0));
    }
}
