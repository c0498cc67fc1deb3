namespace NSLocalization.Model;

/// <summary>What a language is drawn with. Without a font of its own it is the game's.</summary>
public sealed class TextFontPackage(Font? fontAsset = null, Material? outlineMaterial = null)
{
    public Font? FontAsset { get; } = fontAsset;
    public Material? OutlineMaterial { get; } = outlineMaterial;
}
