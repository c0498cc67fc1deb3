namespace CopperKettle.Trying;

using System.Numerics;
using Hollix;

/// <summary>Finds buttons that can't be pressed where they are shown.</summary>
static class Presses
{
    /// <summary>Of nine places on a button, so many have to answer, the middle among them.</summary>
    const int Enough = 6;
    /// <summary>Larger things, as parts of the screen, are no cover: they lie in front on purpose.</summary>
    const float Sheet = 0.5f;
    static readonly Vector2[] places = [.. from x in (float[])[0.5f, 0.2f, 0.8f] from y in (float[])[0.5f, 0.2f, 0.8f] select new Vector2(x, y)];

    public static IEnumerable<Misfit> Missed()
    {
        var close = (Keys.TopWindow as KeyWindow)?.CloseButton;
        foreach (var button in Front.Objects().Select(thing => thing.Get<Button>()).OfType<Button>())
        {
            if (!button.CanUse || IsSheet(button.Object) || Place.CanBeBrought(button.Object, Place.Of(button.Rect))) continue;
            var hits = places.Select(place => At(button, place)).ToArray();
            var answers = hits.Count(hit => hit?.IsPartOf(button.Object) == true);
            if (answers >= Enough && hits[0]?.IsPartOf(button.Object) == true) continue;
            // What is hidden altogether is meant to be, but never the way out.
            if (answers == 0 && button != close) continue;
            var cover = hits.FirstOrDefault(hit => hit?.IsPartOf(button.Object) == false);
            if (cover == null) yield return new(button.Object.Path, "leaves the screen");
            else if (!IsSheet(cover)) yield return new(button.Object.Path, $"is covered by {cover.Path}");
        }
    }

    /// <summary>None outside of the screen.</summary>
    static SceneObject? At(Button button, Vector2 place)
    {
        var pixel = button.Rect.ToScreen(button.Rect.Min + button.Rect.Size * place);
        return Vector2.Clamp(pixel, Vector2.Zero, Screen.Size) == pixel ? HitTest.At(pixel, _ => true) : null;
    }

    static bool IsSheet(SceneObject thing) =>
        thing.Transform is RectTransform rect && Place.Of(rect) is var area && area.Width * (float)area.Height > Sheet * Screen.Width * Screen.Height;
}
