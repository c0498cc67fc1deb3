namespace NSCopperKettle.View;

using NSAddressables;
using NSCopperKettle.Base;

// Each fills its object once, when that starts.

/// <summary>Puts a template of the remote content below its object.</summary>
public sealed class LoadAddressablePrefab : UIView
{
    [Authored] string prefabName = "";

    protected override void WhenStarted() => AddressablesController.Instance.GetPrefab(prefabName, template =>
    {
        if (IsAlive) template?.Copy(Object);
    });
}

public sealed class LoadSprite : UIView
{
    [Authored] string spriteId = "";

    protected override void WhenStarted() => Require<Image>().LoadSprite(spriteId);
}

/// <summary>Shows a picture of the content server.</summary>
public sealed class LoadTextureFromServer : UIView
{
    [Authored] string url = "";

    protected override void WhenStarted() => Require<RawImage>().LoadTexture(url);
}
