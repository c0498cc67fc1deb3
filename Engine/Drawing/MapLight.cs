namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>Light or shade that lies on the floor around the object's place, fading from its own colour to that of its edge.</summary>
public sealed class MapLight : Graphic
{
    [Authored] float radius = 1;
    [Authored] Color edge = Color.Clear;

    /// <summary>In tiles.</summary>
    public float Radius { get => radius; set => Set(ref radius, value); }
    /// <summary>The colour at the radius; unless it is clear, everything beyond has it too.</summary>
    public Color Edge { get => edge; set => Set(ref edge, value); }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    /// <summary>A circle on the tilted floor is seen half as high as wide.</summary>
    SKRect Place => new(-radius, -radius / 2, radius, radius / 2);

    protected internal override SKRect? DrawnArea(Vector2 size) => edge.A > 0 ? null : MapPlane.AreaOfStanding(Place, Transform.LocalToRoot);

    protected internal override void Draw(Painter painter)
    {
        painter.StandUpright(Transform.LocalToRoot.GetDeterminant());
        painter.DrawFading(Fading.Of(Color, edge.A > 0 ? edge : Color.WithAlpha(0)), Place);
        if (edge.A > 0) painter.DrawAround(Place, edge);
    }

    public override bool Hit(Vector2 local) => false;

    /// <summary>Lights of the same colours share their pixels, which take long to compute.</summary>
    sealed class Fading : Artwork
    {
        const int MostKept = 32;
        static readonly Dictionary<(Color, Color), Fading> known = [];
        readonly Color inside, outside;

        Fading(Color inside, Color outside)
        {
            (this.inside, this.outside) = (inside, outside);
            Size = new Vector2(256, 128);
        }

        public static Fading Of(Color inside, Color outside)
        {
            if (known.TryGetValue((inside, outside), out var fading)) return fading;
            if (known.Count == MostKept) known.Clear();
            return known[(inside, outside)] = new Fading(inside, outside);
        }

        /// <summary>A map that was covered for a while would wait for all of them when it is seen again.</summary>
        internal override bool CanBeSpared => !known.ContainsValue(this);

        internal override void Paint(SKCanvas canvas)
        {
            var flat = SKMatrix.CreateScaleTranslation(Size.X / 2, Size.Y / 2, Size.X / 2, Size.Y / 2);
            using var shader = SKShader.CreateRadialGradient(SKPoint.Empty, 1, [inside, outside], null, SKShaderTileMode.Clamp, flat);
            using var paint = new SKPaint { Shader = shader };
            canvas.DrawPaint(paint);
        }
    }
}
