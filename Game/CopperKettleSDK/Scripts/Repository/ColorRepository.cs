namespace NSCopperKettle.Repository;

using NSCopperKettle.Model;

/// <summary>The theme's colours by name, for rows and code that name one.</summary>
public sealed class ColorRepository : Repository<ColorRepository, KeyColorPair>
{
    protected override List<KeyColorPair> Initialize() => [.. Theme.Current.Colours.Select(c => new KeyColorPair { id = c.Key, value = c.Value })];

    /// <summary>White when nobody knows the name.</summary>
    public static Color Of(string? name) => Instance.GetByID(name)?.Value ?? Color.White;
}
