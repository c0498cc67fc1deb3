namespace NSCopperKettle.Repository;

/// <summary>Atlases as files: Content/&lt;Feature&gt;/Atlases/NAME.png with the places of its pictures in NAME.json.</summary>
static class AtlasFiles
{
    public static Func<object>? Find(string name)
    {
        if (Path.GetFileName(name) != name) return null;
        var places = Directory.GetDirectories(App.ContentFolder).Select(feature => Path.Combine(feature, "Atlases", name));
        if (places.FirstOrDefault(place => File.Exists(place + ".png")) is not { } file) return null;
        return () => SpriteAtlas.Read(name, Texture.Decode(name, File.ReadAllBytes(file + ".png")), File.ReadAllText(file + ".json"));
    }
}
