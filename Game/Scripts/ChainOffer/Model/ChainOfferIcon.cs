namespace NSChainOffer.Model;

using System.Numerics;

/// <summary>The light round the head on a chain's button.</summary>
public sealed class ChainOfferIconGlow
{
    public string color = "";
    public float size, spread = 0.2f, intensity = 1;
    public string animation = "";

    public bool Enabled => size > 0;
    public Color Color => Color.TryParse(color, out var parsed) ? parsed : Color.White;
    public float Size => size;
    public float Spread => spread;
    public float Intensity => intensity;
    public GlowAnimation Animations => Enum.TryParse<GlowAnimation>(animation, out var parsed) ? parsed : GlowAnimation.None;
}

/// <summary>A part of the head that stands out of the frame.</summary>
public sealed class ChainOfferIconOpening
{
    public string shape = "";
    public Vector2 center, size;

    public bool Ellipse => shape == "ellipse";
    public Vector2 Center => center;
    public Vector2 Size => size;
}
