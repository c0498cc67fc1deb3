namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>
/// The one way to celebrate: light and sparks around the thing itself, where it stands in the shop or in the town, and a sound.
/// What there is to say about it comes afterwards (<see cref="PopupView.OpenAfterwards"/>).
/// </summary>
public sealed class Celebration : MonoSingleton<Celebration>
{
    /// <summary>Furniture stands on its place, and is higher than wide.</summary>
    const float Height = 56;
    const float Grow = 0.35f, Fade = 0.75f;

    [Authored] CelebrationLight light;
    readonly List<CelebrationLight> lights = [];

    /// <param name="size">Beside a piece of furniture.</param>
    public void Show(Vector3 onMap, string sound, float size = 1)
    {
        SoundController.Instance.PlaySound(sound);
        // The view may move on meanwhile.
        if (Camera.Main is { } eye) Shine(Object, () => Rect.FromScreen(eye.WorldToScreen(onMap)) + new Vector2(0, Height), size);
    }

    public void Show(RectTransform on, string sound, float size = 1)
    {
        SoundController.Instance.PlaySound(sound);
        Shine(on, size);
    }

    /// <summary>For what has a sound of its own. The light lies right over the thing, and below whatever opens over that.</summary>
    public void Shine(RectTransform on, float size = 1)
    {
        var layer = on.Canvas!.Object;
        var at = layer.Rect.FromScreen(on.ToScreen((on.Min + on.Max) / 2));
        Shine(layer, () => at, size);
    }

    void Shine(SceneObject layer, Func<Vector2> place, float size)
    {
        var shown = View.GetOrCreateItem(light, lights);
        shown.Object.SetParent(layer, keepWorld: false);
        shown.Object.MoveToLast();
        shown.Shine(place, size, Grow, Fade);
    }
}
