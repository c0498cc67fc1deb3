/*
 * Shows one person on the stage and animates how she comes, moves, leaves and is lit. Enter has to
 * come first, as it sets the person and the floor that later places use. Enter, MoveTo and Leave
 * return their tweens to the caller, while hops and changes of light are started here and not
 * handed out.
 */
namespace Quillet.View;

using System.Numerics;

/// <summary>Somebody on the stage.</summary>
public sealed class Actor : Component
{
    /// <summary>From the middle of the stage to a place beside it, and how far she comes from.</summary>
    const float Aside = 480, Slide = 40;
    /// <summary>Tall people reach higher: so much for a head.</summary>
    const float HeightRoom = 240;

    /// <summary>In the light of those who don't speak.</summary>
    static readonly Color shade = Color.Lerp(Color.White, new Color(0.227f, 0.157f, 0.282f), 0.26f);

    [Authored] Figure figure;
    [Authored] OpacityGroup fade;
    float floor;

    public bool IsInTheMiddle { get; private set; }
    public string Face
    {
        get => figure.Face;
        set
        {
            // The same face again doesn't hop, nor does the one given to Enter, which sets the
            // figure directly.
            if (figure.Face == value) return;
            figure.Face = value;
            if (value == "Surprised") Hop(14);
            else if (value == "Happy") Hop(7);
        }
    }

    /// <summary>Feelings lift the shoulders.</summary>
    void Hop(float height)
    {
        var rect = figure.Rect;
        // A hop under way is brought to its end first, so that two don't pull at the same height.
        Tween.KillAll(rect, complete: true);
        new Sequence(rect).Append(rect.TweenAnchoredY(height, 0.1f).Ease(Ease.OutQuad)).Append(rect.TweenAnchoredY(0, 0.16f).Ease(Ease.InQuad));
    }

    Vector2 PlaceOf(string at) => new(at switch { "left" => -Aside, "right" => Aside, _ => 0 }, floor);

    internal Tween Enter(string who, string face, string at, float seconds)
    {
        (Object.Name, figure.Person, figure.Face) = (who, who, face);
        var (rect, height) = (Object.Rect, People.Find(who)?.Height ?? 1);
        // A height of 1.05 lifts by 12; 1.2 would give 48 and is held at 24. This adds to the
        // object's present y, so a second Enter would lift it again.
        floor = rect.AnchoredPosition.Y + Math.Clamp((height - 1) * HeightRoom, -24, 24);
        figure.Mirrored = at == "right";
        // She starts 40 further out: at 520 for the right, -520 for the left and -40 for the
        // middle.
        rect.AnchoredPosition = PlaceOf(at) + new Vector2(at == "right" ? Slide : -Slide, 0);
        fade.Alpha = 0;
        Object.SetActive(true);
        return MoveTo(at, seconds, fade.TweenAlpha(1, seconds));
    }

    internal Tween MoveTo(string at, float seconds) => MoveTo(at, seconds, null);

    /// <summary>
    /// Any place but left and right is the middle. IsInTheMiddle changes when the move is made, not
    /// when it ends.
    /// </summary>
    Tween MoveTo(string at, float seconds, Tween? besides)
    {
        (figure.Mirrored, IsInTheMiddle) = (at == "right", at is not ("left" or "right"));
        var way = new Sequence().Append(Object.Rect.TweenAnchored(PlaceOf(at), seconds).Ease(Ease.OutCubic));
        return besides == null ? way : way.Join(besides);
    }

    internal Tween Leave(float seconds) => fade.TweenAlpha(0, seconds).OnComplete(Object.Destroy);

    internal void Listens(bool listens)
    {
        var light = listens ? shade : Color.White;
        if (figure.Color == light) return;
        Tween.KillAll(figure);
        figure.TweenColor(light, 0.2f);
    }
}
