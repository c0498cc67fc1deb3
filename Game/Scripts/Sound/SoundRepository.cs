namespace NSCopperKettle.Repository;

using NSCopperKettle.Base;

/// <summary>Sounds by id.</summary>
public sealed class SoundRepository : MonoSingleton<SoundRepository>
{
    public AudioClip? GetSound(string name) => Sounds.Find(name);
}
