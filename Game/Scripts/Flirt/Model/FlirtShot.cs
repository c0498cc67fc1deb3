namespace NSFlirt.Model;

using System.Numerics;

/// <summary>A view of a part of the card, as a camera would show it.</summary>
public sealed class FlirtShot
{
    public string label = "Shot";
    /// <summary>x, y, width and height as parts of the card, from its lower left corner.</summary>
    public Vector4 frameRect = new(0.25f, 0.25f, 0.5f, 0.5f);
    /// <summary>Covers the screen; else all of it fits in.</summary>
    public bool fillScreen = true;
    public float zoomDuration = 0.6f, holdDuration = 0.8f;
    public bool flashAfter = true;
    public Color flashColor = Color.White;
    public float flashInDuration = 0.08f, flashHoldDuration = 0.04f, flashOutDuration = 0.2f;

    /// <summary>The same view of another part.</summary>
    public FlirtShot At(Vector4 part)
    {
        var other = (FlirtShot)MemberwiseClone();
        other.frameRect = part;
        return other;
    }
}
