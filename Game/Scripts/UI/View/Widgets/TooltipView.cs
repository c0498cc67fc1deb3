namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;

public enum NotePlace { Above, Below, Beside }

/// <summary>The note over something that is held. It stays on the screen.</summary>
public sealed class TooltipView : MonoSingleton<TooltipView>
{
    /// <summary>Leaves free what the mouse rests on.</summary>
    const float BelowGap = 80, AboveGap = 40, BesideGap = 96;
    /// <summary>Between it and the edges of the screen.</summary>
    const float Margin = 16;

    [Authored] SceneObject content;
    [Authored] RectTransform window;
    [Authored] Image tail;
    [Authored] Label infoText;

    /// <summary>It lies under the mouse that asked for it.</summary>
    protected override void WhenCreated() => Object.GetOrAdd<OpacityGroup>().BlocksPointer = false;

    public void Show(string? localizationId, Vector2 screenPoint, string? arg1, NotePlace place = NotePlace.Above)
    {
        if (string.IsNullOrEmpty(localizationId)) return;
        Show(() => LocalizationRepository.GetText(localizationId, arg1 ?? ""), screenPoint, place);
    }

    public void Show(Func<string> text, Vector2 screenPoint, NotePlace place)
    {
        if (text().Length == 0) return;
        tail.Enabled = place == NotePlace.Above;
        content.SetActive(true);
        infoText.SetLocalize(text);
        // The frame is as large as its text, which is new.
        Layout.Run();
        var at = Rect.FromScreen(screenPoint) - Rect.Min;
        var (half, size) = (window.Size / 2, Rect.Size);
        // What stands at the lower edge has its note above it.
        if (place == NotePlace.Below) at.Y += at.Y > window.Size.Y + BelowGap ? -window.Size.Y - BelowGap : AboveGap;
        if (place == NotePlace.Beside)
        {
            at.X += (half.X + BesideGap) * (at.X < size.X / 2 ? 1 : -1);
            at.Y -= window.LocalPosition.Y + (window.Min.Y + window.Max.Y) / 2;
        }
        at.X = Math.Max(half.X + Margin, Math.Min(at.X, size.X - half.X - Margin));
        var top = at.Y + (window.LocalPosition.Y + (window.Min.Y + window.Max.Y) / 2) + half.Y;
        if (top > size.Y - Margin) at.Y -= top - (size.Y - Margin);
        content.Transform.LocalPosition = new Vector3(at + Rect.Min, 0);
    }

    public void Hide() => content.SetActive(false);
}
