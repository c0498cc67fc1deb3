namespace NSChainOffer.Model;

using System.Numerics;

/// <summary>The light round the head on a chain's button.</summary>
public sealed class ChainOfferIconGlow
{
    static readonly Color defaultColor = new(1, 0.85f, 0.4f);

    public string color = "";
    public float size, spread = 0.2f, intensity = 1;
    public string animation = "";

    public bool Enabled => size > 0;
    public Color Color => Read(color, defaultColor);
    public float Size => Math.Max(0, size);
    public float Spread => Math.Clamp(spread, 0, 0.99f);
    public float Intensity => Math.Clamp(intensity, 0, 10);
    public GlowAnimation Animations => Enum.TryParse<GlowAnimation>(animation, ignoreCase: true, out var parsed) ? parsed : GlowAnimation.None;

    /// <summary>As in a web page, with or without its "#".</summary>
    internal static Color Read(string text, Color other) => Color.TryParse("#" + text.Trim().TrimStart('#'), out var color) ? color : other;
}

/// <summary>A part of the head that stands out of the frame.</summary>
public sealed class ChainOfferIconOpening
{
    public string shape = "";
    public Vector2 center, size;

    public bool Ellipse => shape.Equals("Ellipse", StringComparison.OrdinalIgnoreCase);
    public Vector2 Center => center;
    public Vector2 Size => Vector2.Max(size, Vector2.Zero);
}
