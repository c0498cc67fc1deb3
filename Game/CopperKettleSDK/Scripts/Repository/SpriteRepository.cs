namespace NSCopperKettle.Repository;

using NSCopperKettle.Model;

/// <summary>
/// Puts pictures on images by their ids. Those of the atlases that its table names are still on their way when the shop opens:
/// who asks for one of them gets it when all are there.
/// </summary>
public sealed class SpriteRepository : JsonRepository<SpriteRepository, ListModelString>
{
    /// <summary>The latest wish of each image.</summary>
    readonly Dictionary<Graphic, (string Id, Action<Sprite?> Show)> requests = [];
    int outstanding;
    bool initialized;

    protected override string JsonFile() => "AtlasInAddressables/AtlasInAddressables.json";

    protected override void WhenStarted()
    {
        var atlases = GetFirst()?.List ?? [];
        outstanding = atlases.Count;
        foreach (var atlas in atlases) Run(Load(atlas));
        if (outstanding == 0) Initialized();
    }

    System.Collections.IEnumerator Load(string atlas)
    {
        var handle = RemoteContent.Load(atlas, typeof(SpriteAtlas));
        yield return Wait.Until(() => handle.IsDone);
        // One that can't be had must not keep the others waiting.
        if (handle.Succeeded) Sprites.Add((SpriteAtlas)handle.Result!);
        else Log.Warning($"[SpriteRepository] The atlas '{atlas}' could not be loaded: {handle.Error}");
        if (--outstanding == 0) Initialized();
    }

    void Initialized()
    {
        initialized = true;
        foreach (var (image, (id, show)) in requests)
            if (image.IsAlive) show(Sprites.Find(id));
        requests.Clear();
    }

    public void LoadSpriteOnImage([SpriteId] string? id, Image? image)
    {
        if (image != null) Show(id, image, sprite => image.Sprite = sprite);
    }

    public void LoadSpriteOnSpriteRenderer([SpriteId] string? id, MapSprite? renderer)
    {
        if (renderer != null) Show(id, renderer, sprite => renderer.Sprite = sprite);
    }

    void Show(string? id, Graphic image, Action<Sprite?> show)
    {
        requests.Remove(image);
        if (initialized || string.IsNullOrEmpty(id) || Sprites.Exists(id)) show(Sprites.Find(id));
        else requests[image] = (id, show);
    }
}
