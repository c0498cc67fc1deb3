namespace Hollix;

using System.Numerics;

/// <summary>Hair and ribbons lag behind the bone they hang on and swing out.</summary>
public sealed class Spring
{
    const float Stiffness = 70, Damping = 7, Reach = 12, Step = 1 / 120f;
    /// <summary>Degrees for a movement of one figure unit a second, and for each degree the head turns.</summary>
    const float Pull = 2.5f, Turn = 0.6f;

    float angle, speed;

    internal Spring(Bone bone) => Bone = bone;

    public Bone Bone { get; }
    /// <summary>How much of the swing is seen: 0 is stiff.</summary>
    public float Mix { get; set; } = 1;
    /// <summary>Its part in how the bone is turned.</summary>
    internal float Swing => angle * Mix;

    /// <param name="moved">In figure units. A jump to another place is no movement.</param>
    internal void Advance(Vector2 moved, float turned, float seconds)
    {
        var pull = moved.Length() > 2 ? 0 : Math.Clamp(-moved.X / seconds * Pull, -Reach, Reach);
        speed -= turned * Turn / Math.Max(seconds, Step);
        for (var left = Math.Min(seconds, 0.1f); left > 0; left -= Step)
        {
            speed += ((pull - angle) * Stiffness - speed * Damping) * Math.Min(left, Step);
            angle = Math.Clamp(angle + speed * Math.Min(left, Step), -Reach, Reach);
        }
        Bone.Angle += Swing;
        Bone.Update();
    }
}
