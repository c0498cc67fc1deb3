namespace Hollix;

/// <summary>What tags changed; nothing set means as the label says.</summary>
sealed record TextLook
{
    public static readonly TextLook Plain = new();

    public Color? Color { get; init; }
    public bool Bold { get; init; }
    public bool Italic { get; init; }
    public bool Underline { get; init; }
    public bool Strike { get; init; }
    /// <summary>Times the label's own.</summary>
    public float Size { get; init; } = 1;
    public Font? Font { get; init; }
    public Material? Material { get; init; }
    public TextGradient? Gradient { get; init; }
}

/// <summary>Colours letters from top to bottom.</summary>
public sealed record TextGradient(Color Top, Color Bottom);

/// <summary>A stretch of a text that looks the same.</summary>
readonly record struct TextSpan(int Start, int End, TextLook Look);
