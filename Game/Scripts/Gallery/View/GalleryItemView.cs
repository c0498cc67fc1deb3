namespace NSGallery.View;

using System.Numerics;
using System.Threading.Tasks;
using NSAddressables;
using NSCopperKettle.Base;
using NSGallery.Model;

/// <summary>
/// A picture as large as the screen. A scene that moves, or answers taps, comes over its picture as soon as it is there.
/// </summary>
public sealed class GalleryItemView : UIView
{
    const string Animation = "Animation", TappingAnimation = "TappingAnimation";

    [Authored] Image image;
    [Authored] RectTransform stage;
    [Authored] SceneObject nextPreviousButtons, tappingAnimationButton;
    GalleryItem? galleryItem;
    ContentHandle? picture;
    SceneObject? scene;
    string sceneKey = "";
    Action<int>? browse;

    /// <summary>Told after it has closed.</summary>
    public event Action? Closed;

    /// <param name="browse">Shows the next one or, with -1, the one before.</param>
    public void Setup(GalleryItem item, Action<int>? browse = null)
    {
        Clear();
        Show();
        (galleryItem, this.browse) = (item, browse);
        nextPreviousButtons.SetActive(browse != null);
        if (item.Type is Animation or TappingAnimation)
        {
            _ = ShowPicture(item, item.ThumbnailPath);
            AddressablesController.Instance.GetPrefab(item.AssetPath, template => ShowScene(item, template));
        }
        else _ = ShowPicture(item, item.AssetPath);
    }

    async Task ShowPicture(GalleryItem item, string key)
    {
        var handle = RemoteContent.Load(key, typeof(Sprite));
        while (!handle.IsDone) await MainThread.NextFrame();
        // Who pages quickly has gone on to another one.
        if (!IsAlive || galleryItem != item || picture != null || !handle.Succeeded)
        {
            handle.Release();
            return;
        }
        picture = handle;
        image.Sprite = (Sprite)handle.Result!;
        image.Enabled = true;
    }

    void ShowScene(GalleryItem item, SceneObject? template)
    {
        if (!IsAlive || !Object.Active || galleryItem != item || template == null) return;
        sceneKey = item.AssetPath;
        scene = template.Copy(stage.Object);
        scene.Transform.LocalPosition = new Vector3(item.Position, 0);
        if (item.Type != TappingAnimation) return;
        tappingAnimationButton.SetActive(true);
        scene.First<Animator>()?.SetTrigger(item.IdleTrigger);
    }

    void Clear()
    {
        tappingAnimationButton.SetActive(false);
        galleryItem = null;
        (image.Sprite, image.Enabled) = (null, false);
        picture?.Release();
        picture = null;
        if (scene == null) return;
        scene.Destroy();
        AddressablesController.Instance.ReleaseAsset(sceneKey);
        scene = null;
    }

    void OnTapNext() => browse?.Invoke(1);
    void OnTapPrevious() => browse?.Invoke(-1);
    void OnTapTappingAnimtaion() => scene?.First<Animator>()?.SetTrigger(galleryItem!.TapTrigger);

    void OnTapClose()
    {
        Hide();
        Clear();
        Closed?.Invoke();
    }
}
