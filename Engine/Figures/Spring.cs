namespace Hollix;

using System.Numerics;

/// <summary>Hair and ribbons lag behind the bone they hang on and swing out.</summary>
public sealed class Spring
{
    const float Stiffness = 70, Damping = 7, Reach = 12;

    Vector2 last;
    float angle, speed;
    bool hasLast;

    internal Spring(Bone bone) => Bone = bone;

    public Bone Bone { get; }
    /// <summary>How much of the swing is seen: 0 is stiff.</summary>
    public float Mix { get; set; } = 1;

    /// <param name="at">Where the bone is, in figure units.</param>
    internal void Step(Vector2 at, float turned, float seconds)
    {
        var moved = hasLast ? at - last : Vector2.Zero;
        (last, hasLast) = (at, true);
        if (seconds <= 0) return;
        // A jump to another place is no movement.
        var pull = moved.Length() > 2 ? 0 : Math.Clamp(-moved.X / seconds * 14, -40, 40) - turned * 0.6f;
        for (var left = Math.Min(seconds, 0.1f); left > 0; left -= 1 / 120f)
        {
            var step = Math.Min(left, 1 / 120f);
            speed += ((pull - angle) * Stiffness - speed * Damping) * step;
            angle += speed * step;
        }
        angle = Math.Clamp(angle, -Reach, Reach);
        Bone.Angle += angle * Mix;
    }
}
