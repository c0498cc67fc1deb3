namespace Hollix;

/// <summary>A rim behind the letters; its width is a share of their size.</summary>
readonly record struct TextOutline(Color Color, float Width)
{
    const string ColorProperty = "_OutlineColor", WidthProperty = "_OutlineWidth";

    public static TextOutline? Of(Material? material) =>
        material?.Has(WidthProperty) == true ? new TextOutline(material.GetColor(ColorProperty), material.GetFloat(WidthProperty)) : null;

    /// <summary>What outlined labels are painted with.</summary>
    public static Material Make(string name, Color color, float width)
    {
        var material = new Material(name);
        material.Set(ColorProperty, color);
        material.Set(WidthProperty, width);
        return material;
    }
}
