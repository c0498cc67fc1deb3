namespace NSQuest.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.View;

/// <summary>A heroine's small figure: she walks in, and off again, and shows how it went.</summary>
public sealed class PartyFigure : UIView
{
    const float WalkSeconds = 0.5f;

    [Authored] CharacterPrefabHolder holder;
    Vector2? home;

    public void Setup(string heroId, Action<Figure>? then = null)
    {
        // Whoever has walked goes back; the others stand where they were put.
        if (home is { } place) Rect.AnchoredPosition = place;
        holder.Setup(heroId + "_ChibiUI", () =>
        {
            if (Object.First<Figure>() is { } figure) then?.Invoke(figure);
        });
    }

    /// <summary>Nothing while she isn't there yet.</summary>
    public void Do(Action<Figure> action)
    {
        if (Object.First<Figure>() is { } figure) action(figure);
    }

    Vector2 Home => home ??= Rect.AnchoredPosition;

    public static void WalkIn(Figure figure)
    {
        figure.Play("Walk", loop: true);
        figure.Rect.AnchoredPosition = new Vector2(-40, 0);
        figure.Rect.TweenAnchored(Vector2.Zero, WalkSeconds).OnComplete(() => figure.Play("Greet"));
    }

    /// <summary>Makes room for something beside her.</summary>
    public void StepAside(bool isAside) => Rect.TweenAnchored(Home - new Vector2(isAside ? 52 : 0, 0), 0.3f).Ease(Ease.OutQuad);

    public void WalkOff(float distance, float seconds)
    {
        if (Object.First<Figure>() is not { } figure) return;
        // Whoever has hardly come in doesn't greet on her way out.
        Tween.KillAll(figure.Rect);
        figure.Play("Walk", loop: true);
        Rect.TweenAnchored(Home + new Vector2(distance, 0), seconds).Ease(Ease.InQuad);
    }
}
