namespace Hollix;

/// <summary>A named way of painting.</summary>
public class Material(string name)
{
    public string Name { get; } = name;
}
