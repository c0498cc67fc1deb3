namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>The note over something that is held. It stays on the screen.</summary>
public sealed class TooltipView : MonoSingleton<TooltipView>
{
    [Authored] SceneObject content;
    [Authored] RectTransform window;
    [Authored] Label infoText;

    public void Show(string? localizationId, Vector2 screenPoint, string? arg1)
    {
        if (string.IsNullOrEmpty(localizationId)) return;
        content.SetActive(true);
        if (string.IsNullOrEmpty(arg1)) infoText.SetLocalize(localizationId);
        else infoText.SetLocalize(localizationId, arg1);
        // The frame is as large as its text, which is new.
        Layout.Run();
        var at = Rect.FromScreen(screenPoint) - Rect.Min;
        var (half, size) = (window.Size / 2, Rect.Size);
        if (at.X - half.X < 0) at.X = half.X;
        if (at.X + half.X > size.X) at.X = size.X - half.X;
        var top = at.Y + (window.LocalPosition.Y + (window.Min.Y + window.Max.Y) / 2) + half.Y;
        if (top > size.Y) at.Y -= top - size.Y;
        content.Transform.LocalPosition = new Vector3(at + Rect.Min, 0);
    }

    public void Hide() => content.SetActive(false);
}
