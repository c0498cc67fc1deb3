namespace Hollix.Tests;

using System.Numerics;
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
        loud.EnableKeyword("_Loud");
        image.Material = loud;
        Draw();
        Sees(50, 50, SKColors.Cyan);
        Assert.False(material.IsKeywordEnabled("_Loud"));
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
