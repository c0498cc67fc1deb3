namespace Hollix;

public enum GlowMode { Outer, Inner, Both }

/// <summary>How a glow looks while nothing animates it.</summary>
public sealed class GlowStyle(float defaultSize = GlowStyle.DefaultSize) : ICopied
{
    public const float MaxSpread = 0.99f, MaxIntensity = 10, DefaultSize = 20;

    public GlowMode mode;
    public Color color = new(1, 0.85f, 0.4f);
    /// <summary>So far from the shape it has faded out, in the shape's own units; 0 switches it off.</summary>
    public float size = defaultSize;
    /// <summary>0 fades from the edge on, towards 1 it is solid up to its end.</summary>
    public float spread = 0.2f;
    public float intensity = 1;
    /// <summary>0 covers what lies behind, 1 only adds light to it.</summary>
    public float additive;
    /// <summary>Not seen through half-transparent parts of the shape.</summary>
    public bool knockout = true;
    /// <summary>Fades with the shape.</summary>
    public bool inheritSourceAlpha = true;

    public bool HasOuterGlow => size > 0 && mode != GlowMode.Inner;
    public bool HasInnerGlow => size > 0 && mode != GlowMode.Outer;

    public void Validate()
    {
        size = Math.Max(0, size);
        spread = Math.Clamp(spread, 0, MaxSpread);
        intensity = Math.Clamp(intensity, 0, MaxIntensity);
        additive = Math.Clamp(additive, 0, 1);
    }

    object ICopied.CopyWith(Func<object, object> lead) => MemberwiseClone();
}
