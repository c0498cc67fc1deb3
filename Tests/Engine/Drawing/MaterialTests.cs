namespace Hollix.Tests;

using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

public class MaterialTests : DrawingTest
{
    static readonly Shader swap = Shader.Compile("Test/Swap", """
        uniform shader _MainTex;
        uniform float4 _Added;
        uniform int _Loud;
        half4 main(float2 p) {
            half4 c = _MainTex.eval(p);
            return half4(c.b, c.g, c.r, c.a) + (_Loud == 1 ? half4(_Added) * c.a : half4(0));
        }
        """);

    [Fact]
    public void A_shader_gets_the_picture_and_the_materials_values()
    {
        var material = new Material("swap", swap);
        var image = Picture("image", Canvas).Require<Image>();
        (image.Sprite, image.Material) = (Sprite(default, "rr", "rr"), material);
        Draw();
        Sees(50, 50, Blue);

        var loud = material.Copy();
        loud.Set("_Added", new Vector4(0, 1, 0, 0));
        loud.Set("_Loud", 1);
        image.Material = loud;
        Draw();
        Sees(50, 50, SKColors.Cyan);
        Assert.Equal(0, material.GetFloat("_Loud"));
    }

    /// <summary>A scene of its own, measured in its own units, hangs in the interface a hundred times as large.</summary>
    [Fact]
    public void What_is_shown_far_larger_than_it_is_stays_sharp()
    {
        var scene = Box("scene", Canvas, 0, 0, 1, 1);
        scene.Rect.LocalScale = new Vector3(100, 100, 1);
        var fine = Sprite(default, [.. Enumerable.Repeat("rrrrrrrrrrrrrrrbr", 17)]);
        for (var i = 0; i < 2; i++)
        {
            var image = Picture("image", scene, i, 0, 1, 1).Require<Image>();
            (image.Sprite, image.Material) = (fine, i == 0 ? null : new Material("swap", swap));
        }
        Draw();
        Sees(50, 50, Red);
        Sees(91, 50, Blue);
        Sees(150, 50, Blue);
        Sees(191, 50, Red);
    }

    [Fact]
    public void What_grows_is_as_smooth_with_a_shader_as_without()
    {
        var stripes = Sprite(default, [.. Enumerable.Repeat(string.Concat(Enumerable.Repeat("rb", 50)), 100)]);
        for (var i = 0; i < 2; i++)
        {
            var image = Picture("image", Canvas, 100 + 200 * i, 100).Require<Image>();
            (image.Sprite, image.Material) = (stripes, i == 0 ? null : new Material("swap", swap));
            image.Rect.LocalScale = new Vector3(1.1f, 1.1f, 1);
        }
        Draw();
        for (var x = 110; x < 190; x++) Sees(x + 200, 150, new SKColor(At(x, 150).Blue, At(x, 150).Green, At(x, 150).Red));
    }

    /// <summary>On a graphics card it would fill a screen of memory in each frame.</summary>
    [Fact]
    public void What_a_shader_never_looks_at_is_not_painted()
    {
        var (painted, plain) = (false, new Material("plain", Shader.Compile("Test/Plain", "half4 main(float2 p) { return half4(1); }")));
        using var target = new OffscreenTarget("target", 10, 10);
        target.Draw(painter => painter.DrawShaded(plain, Color.White, painter.Size, _ => painted = true));
        Assert.False(painted);
    }

    [Fact]
    public void What_nobody_gave_back_is_given_back_on_the_main_thread()
    {
        var picture = Forget();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        Assert.NotEqual(0, picture.Handle);
        Engine.Step(0.02);
        Assert.Equal(0, picture.Handle);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static SKImage Forget()
        {
            var target = new OffscreenTarget("forgotten", 10, 10);
            target.Clear();
            return target.Image!;
        }
    }

    [Fact]
    public void The_screen_can_be_taken_without_some_of_its_objects()
    {
        Picture("back", Canvas, 0, 0, 1920, 1080).Require<Image>().Color = new Color(1, 0, 0);
        var window = Picture("window", Canvas, 0, 0, 960, 1080);
        using var taken = new OffscreenTarget("taken", 192, 108);
        taken.TakeScreen(window);
        var shown = Box("shown", window, 0, 0, 192, 108).Add<RawImage>();
        shown.Texture = taken;
        shown.Material = new Material("swap", swap);
        Draw();
        Sees(10, 10, Blue);
        Sees(500, 500, SKColors.White);
        Sees(1500, 500, Red);
    }

    [Fact]
    public void What_has_just_appeared_is_in_its_place_in_a_picture_of_the_screen()
    {
        var row = Box("row", Canvas, 0, 0, 1920, 1080);
        row.Add<Row>().Align = ChildAlign.End;
        Picture("right", row, 0, 0, 960, 1080).Require<Image>().Color = new Color(1, 0, 0);
        using var taken = new OffscreenTarget("taken", 192, 108);
        taken.TakeScreen();
        row.SetActive(false);
        Box("shown", Canvas, 0, 0, 1920, 1080).Add<RawImage>().Texture = taken;
        Draw();
        Sees(1500, 500, Red);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_on_its_way_in_or_out_is_in_no_picture_of_the_screen(bool leaves)
    {
        Picture("back", Canvas, 0, 0, 1920, 1080).Require<Image>().Color = new Color(1, 0, 0);
        var moving = Picture("moving", Canvas, 0, 0, 1920, 1080);
        moving.Add<Entrance>().LeaveSeconds = 1;
        if (leaves)
        {
            Run(0.5);
            moving.SetActive(false);
        }
        Run(0.1);
        using var taken = new OffscreenTarget("taken", 192, 108);
        taken.TakeScreen();
        var shown = Box("shown", Canvas, 0, 0, 1920, 1080).Add<RawImage>();
        shown.Texture = taken;
        moving.SetActive(false);
        Draw();
        Sees(500, 500, Red);
    }

    [Fact]
    public void What_lies_in_front_of_an_object_is_known_across_all_canvases()
    {
        var (_, window, speaker) = (Box("back", Canvas), Box("window", Canvas), Box("speaker", Canvas));
        var ground = Box("ground", window);
        var text = Box("text", window);
        var floating = new SceneObject("floating", rect: true);
        floating.Add<ScreenCanvas>().Order = 9;
        Scenes.Persistent.Add(floating);
        Assert.Equal([text, speaker, floating], ScreenCanvas.InFrontOf(ground));
    }

    [Fact]
    public void An_object_can_be_taken_alone()
    {
        Picture("back", Canvas, 0, 0, 1920, 1080).Require<Image>().Color = new Color(1, 0, 0);
        var figure = Picture("figure", Canvas, 0, 0, 960, 1080);
        figure.Require<Image>().Color = new Color(0, 0, 1);
        using var taken = new OffscreenTarget("taken", 192, 108);
        taken.TakeObject(figure);
        figure.SetActive(false);
        Box("shown", Canvas, 1000, 0, 192, 108).Add<RawImage>().Texture = taken;
        Draw();
        Sees(1010, 50, Blue);
        Sees(1180, 50, Red);
    }

    [Fact]
    public void A_shader_knows_where_on_the_screen_it_is()
    {
        var camera = new SceneObject("camera");
        camera.Transform.Position = new Vector3(5, 0, -10);
        camera.Add<Camera>();
        Scenes.Current!.Add(camera);
        var border = new Material("border", Shader.Compile("Test/Border", """
            uniform float3 _ToCanvas[2];
            uniform float3 _ToWorld[2];
            uniform float _TopY; // = 440
            uniform float4 _EdgeColor; // = 1, 0.5, 0, 1
            half4 main(float2 p) {
                return half4(dot(_ToCanvas[1], float3(p, 1)) < _TopY ? 1 : 0, dot(_ToWorld[0], float3(p, 1)) < 5 ? 1 : 0, 0, 1);
            }
            """));
        Assert.True(border.Has("_TopY") && !border.Has("_BottomY"));
        Assert.Equal((440, new Color(1, 0.5f, 0)), (border.GetFloat("_TopY"), border.GetColor("_EdgeColor")));
        foreach (var left in (float[])[0, 960])
        {
            var card = Picture("card", Canvas, left, 50, 100, 100);
            card.Rect.LocalScale = new Vector3(2, 2, 1);
            card.Require<Image>().Material = border;
        }
        Draw();
        Sees(100, 95, Lime);
        Sees(100, 105, new SKColor(255, 255, 0));
        Sees(1000, 95, Black);
        Sees(1000, 105, Red);
    }

    sealed class Halves : MeshEffect
    {
        public override void ModifyMesh(List<UiVertex> triangles)
        {
            var all = triangles.ToArray();
            for (var i = 0; i < all.Length; i++) all[i].Position.X += 200;
            triangles.AddRange(all);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_mesh_effect_changes_the_triangles(bool shaded)
    {
        var image = Picture("image", Canvas).Require<Image>();
        image.Sprite = Sprite(default, "rrbb", "rrbb", "rrbb", "rrbb");
        if (shaded)
            image.Material = new Material("uv", Shader.Compile("Test/Uv", """
                uniform shader _MainTex;
                uniform float4 _Uv0[3];
                half4 main(float2 p) { return _MainTex.eval((_Uv0[0] + _Uv0[1] * p.x + _Uv0[2] * p.y).xy); }
                """));
        var effect = image.Object.Add<Halves>();
        Draw();
        Sees(20, 50, Red);
        Sees(80, 50, Blue);
        Sees(220, 50, Red);
        Sees(280, 50, Blue);
        effect.Enabled = false;
        Draw();
        Sees(220, 50, Black);
    }
}
