/*
 * Each method here builds a Tween from a target and a function that the tween runs once, when it
 * first shows something. That function reads the start value, so a delayed or sequenced tween sets
 * out from what it finds then, and hands back the writer that is called with every eased progress.
 * The target passed along decides when the tween is orphaned and what Tween.KillAll finds.
 * Progress can leave 0 to 1 with Back or Elastic easing and passes 1 with incremental loops.
 * Punches and shakes write offsets from the start value and put it back at 1.
 */
namespace Hollix;

using System.Numerics;

/// <summary>What can be animated. Each kills nothing that runs already: <see cref="Tween.KillAll"/> does.</summary>
public static class TweenTargets
{
    /// <summary>
    /// Call get only inside the function: read any earlier, a delayed tween would jump back to an
    /// outdated start.
    /// </summary>
    static Tween Vector(object target, float seconds, Func<Vector3> get, Action<Vector3> set, Vector3 to) =>
        new(target, seconds, () =>
        {
            var from = get();
            return t => set(from + (to - from) * t);
        });

    public static Tween TweenPosition(this Transform at, Vector3 to, float seconds) => Vector(at, seconds, () => at.LocalPosition, v => at.LocalPosition = v, to);
    public static Tween TweenWorldPosition(this Transform at, Vector3 to, float seconds) => Vector(at, seconds, () => at.Position, v => at.Position = v, to);
    public static Tween TweenScale(this Transform at, Vector3 to, float seconds) => Vector(at, seconds, () => at.LocalScale, v => at.LocalScale = v, to);
    public static Tween TweenScale(this Transform at, float to, float seconds) => at.TweenScale(new Vector3(to), seconds);

    /// <summary>By the shortest way; degrees around x, y and z.</summary>
    public static Tween TweenRotation(this Transform at, Vector3 to, float seconds) => new(at, seconds, () =>
    {
        // Slerp takes the shorter arc: from 0 to 270 degrees around z it turns 90 the other way,
        // and a goal of 360 shows no turn. TweenTurn is for those.
        var (from, goal) = (at.LocalRotation, Rotation.FromDegrees(to));
        return t => at.LocalRotation = Quaternion.Slerp(from, goal, t);
    });

    /// <summary>Turns by so many degrees, full turns included.</summary>
    public static Tween TweenTurn(this Transform at, Vector3 by, float seconds) => new(at, seconds, () =>
    {
        var from = at.LocalRotation;
        // The degrees are scaled before they become a rotation, so 360 passes through 90 at t =
        // 0.25 instead of collapsing to no turn. Multiplying on the right turns around the
        // object's own axes.
        return t => at.LocalRotation = from * Rotation.FromDegrees(by * t);
    });

    /// <summary>Reaches the goal in so many hops.</summary>
    public static Tween TweenJump(this Transform at, Vector3 to, float power, int jumps, float seconds, bool world = false) => new(at, seconds, () =>
    {
        var from = world ? at.Position : at.LocalPosition;
        return t =>
        {
            // The fraction of the current hop; the height 4h(1 - h) peaks at power when h is 0.5.
            // With two jumps, t = 0.25 is the top of the first. At t = 1 the fraction is 0, so it
            // lands exactly on the goal. Zero or fewer jumps count as one.
            var hop = t * Math.Max(1, jumps) % 1;
            var place = from + (to - from) * t + new Vector3(0, power * 4 * hop * (1 - hop), 0);
            if (world) at.Position = place;
            else at.LocalPosition = place;
        };
    });

    public static Tween TweenAnchored(this RectTransform at, Vector2 to, float seconds) => new(at, seconds, () =>
    {
        var from = at.AnchoredPosition;
        return t => at.AnchoredPosition = from + (to - from) * t;
    });

    public static Tween TweenAnchoredX(this RectTransform at, float to, float seconds) => new(at, seconds, () =>
    {
        var from = at.AnchoredPosition.X;
        // Y is read afresh at each step, so a tween of Y can run beside this one.
        return t => at.AnchoredPosition = at.AnchoredPosition with { X = from + (to - from) * t };
    });

    public static Tween TweenAnchoredY(this RectTransform at, float to, float seconds) => new(at, seconds, () =>
    {
        var from = at.AnchoredPosition.Y;
        return t => at.AnchoredPosition = at.AnchoredPosition with { Y = from + (to - from) * t };
    });

    public static Tween TweenAlpha(this OpacityGroup group, float to, float seconds) => new(group, seconds, () =>
    {
        var from = group.Alpha;
        return t => group.Alpha = from + (to - from) * t;
    });

    public static Tween TweenAlpha(this Graphic graphic, float to, float seconds) => new(graphic, seconds, () =>
    {
        var from = graphic.Color.A;
        // Only alpha is replaced in the current colour, so other changes to the colour survive.
        return t => graphic.Color = graphic.Color.WithAlpha(from + (to - from) * t);
    });

    public static Tween TweenColor(this Graphic graphic, Color to, float seconds) => new(graphic, seconds, () =>
    {
        var from = graphic.Color;
        // Writes the whole colour, alpha included, and so overrides a TweenAlpha running on the
        // same graphic.
        return t => graphic.Color = Color.Lerp(from, to, t);
    });

    public static Tween TweenFill(this Image image, float to, float seconds) => new(image, seconds, () =>
    {
        var from = image.FillAmount;
        return t => image.FillAmount = from + (to - from) * t;
    });

    /// <summary>Swings out by the punch and back, less each time, until it is where it was.</summary>
    /// <param name="vibrato">Swings a second.</param>
    /// <param name="elasticity">How far it swings back past its rest: 0 not at all, 1 as far as out.</param>
    public static Tween PunchScale(this Transform at, Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) => new Tween(at, seconds, () =>
    {
        var from = at.LocalScale;
        // Counts half waves. A whole number ends the sine at a zero crossing, and at least two
        // give one swing out and one back.
        var swings = Math.Max(2, MathF.Round(vibrato * seconds));
        return t =>
        {
            var wave = MathF.Sin(t * swings * MathF.PI) * (1 - t);
            // With two swings and a punch of 0.2, t = 0.25 adds 0.15 and t = 0.75 takes away 0.05
            // times elasticity.
            at.LocalScale = t >= 1 ? from : from + punch * (wave < 0 ? wave * elasticity : wave);
        };
    }).Ease(Ease.OutQuad);

    // ---- shaking

    public static Tween ShakePosition(this Transform at, Vector3 strength, float seconds, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
        Shake(at, () => at.LocalPosition, v => at.LocalPosition = v, strength, seconds, vibrato, randomness, fadeOut);

    public static Tween ShakeScale(this Transform at, Vector3 strength, float seconds, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
        Shake(at, () => at.LocalScale, v => at.LocalScale = v, strength, seconds, vibrato, randomness, fadeOut);

    public static Tween ShakeRotation(this Transform at, Vector3 strength, float seconds, int vibrato = 10, float randomness = 90, bool fadeOut = true) => new Tween(at, seconds, () =>
    {
        var (from, path) = (at.LocalRotation, ShakePath(strength, seconds, vibrato, randomness, fadeOut));
        // The path gives degrees, which are multiplied onto the start rotation rather than added,
        // so this can't go through Shake.
        return t => at.LocalRotation = t >= 1 ? from : from * Rotation.FromDegrees(path(t));
    }).Ease(Ease.Linear);

    static Tween Shake(
        object target, Func<Vector3> get, Action<Vector3> set, Vector3 strength, float seconds, int vibrato, float randomness, bool fadeOut) =>
        new Tween(target, seconds, () =>
        {
            // The path is made once per tween, so each loop repeats the same shake.
            var (from, path) = (get(), ShakePath(strength, seconds, vibrato, randomness, fadeOut));
            return t => set(t >= 1 ? from : from + path(t));
        }).Ease(Ease.Linear);

    /// <summary>From point to point, each about opposite to the last one, and home at the end.</summary>
    static Func<float, Vector3> ShakePath(Vector3 strength, float seconds, int vibrato, float randomness, bool fadeOut)
    {
        // One point more than there are legs: 10 a second for 0.5 seconds gives 5 legs and 6
        // points. The first and last stay zero, which starts and ends the shake at rest.
        var points = new Vector3[Math.Max(2, (int)(vibrato * seconds)) + 1];
        // A random source of its own: an effect must not change the numbers that the game's rules draw.
        var dice = new Random(points.Length);
        // The seed is the number of points, so shakes with equally many points draw the same
        // numbers.
        var angle = dice.NextSingle() * 360;
        for (var i = 1; i < points.Length - 1; i++)
        {
            // A randomness of 90 turns by 90 to 270 degrees; 0 goes back and forth on one line.
            angle += 180 + (dice.NextSingle() * 2 - 1) * randomness;
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            // With 5 legs the fade gives points 1 to 4 strengths of 0.8, 0.6, 0.4 and 0.2.
            points[i] = strength * new Vector3(cos, sin, dice.NextSingle() * 2 - 1) * (fadeOut ? 1 - (float)i / (points.Length - 1) : 1);
        }
        return t =>
        {
            var at = t * (points.Length - 1);
            // At t = 1 the index would be the last point, with none after it; the cap keeps the
            // last leg and shows its end.
            var i = Math.Min((int)at, points.Length - 2);
            return Vector3.Lerp(points[i], points[i + 1], Ease.InOutSine.At(at - i));
        };
    }
}
