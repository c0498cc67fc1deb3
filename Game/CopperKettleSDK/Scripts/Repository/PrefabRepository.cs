namespace NSCopperKettle.Repository;

using NSCopperKettle.Model;

/// <summary>Object templates by name, set in the scene.</summary>
public sealed class PrefabRepository : Repository<PrefabRepository, KeyPrefabPair>
{
    public SceneObject? GetPrefab(string name) => GetByID(name)?.Value;
    public T? GetPrefabComponent<T>(string name) where T : Component => GetPrefab(name)?.Get<T>();
}
