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
        if (Camera.Main is { } eye) Show(Rect.FromScreen(eye.WorldToScreen(onMap)) + new Vector2(0, Height), sound, size);
        else SoundController.Instance.PlaySound(sound);
    }

    public void Show(RectTransform on, string sound, float size = 1) => Show(Rect.FromScreen(on.ToScreen((on.Min + on.Max) / 2)), sound, size);

    void Show(Vector2 at, string sound, float size)
    {
        SoundController.Instance.PlaySound(sound);
        var shown = View.GetOrCreateItem(light, lights);
        shown.Transform.LocalPosition = new Vector3(at, 0);
        shown.Shine(size, Grow, Fade);
    }
}
