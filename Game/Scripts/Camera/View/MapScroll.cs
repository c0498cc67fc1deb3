namespace NSCamera;

using System.Numerics;

/// <summary>
/// How far the map is drawn aside, in world units. It follows the finger exactly, glides on when let go, and gives a little at
/// the edges before it springs back.
/// </summary>
sealed class MapScroll
{
    const float Slowing = 4.5f, Still = 0.05f, Pull = 14, Following = 25, Stretch = 1.2f, FastestGlide = 40;

    Vector2 wanted, speed, before;
    bool isDragging;

    /// <summary>Of the whole area, and of what the screen shows of it.</summary>
    public Vector2 Size, Visible;
    public Vector2 Offset { get; private set; }
    /// <summary>Two fingers zoom and don't draw.</summary>
    public bool Enabled = true;
    public event Action? Moved;

    Vector2 Limit => Vector2.Max(Vector2.Zero, (Size - Visible) / 2);
    public Vector2 Clamp(Vector2 offset) => Vector2.Clamp(offset, -Limit, Limit);

    /// <summary>Puts it somewhere at once; it comes to rest there.</summary>
    public void MoveTo(Vector2 offset)
    {
        speed = Vector2.Zero;
        wanted = before = offset;
        Put(offset);
    }

    void Put(Vector2 offset)
    {
        if (Offset == offset) return;
        Offset = offset;
        Moved?.Invoke();
    }

    public void Stop() => speed = Vector2.Zero;

    public void BeginDrag()
    {
        isDragging = true;
        MoveTo(Offset);
    }

    public void Drag(Vector2 movement)
    {
        if (!isDragging || !Enabled) return;
        wanted += movement;
        var edge = Clamp(wanted);
        Put(edge + new Vector2(Yield(wanted.X - edge.X), Yield(wanted.Y - edge.Y)));
    }

    /// <summary>The further it is drawn over the edge, the less it gives.</summary>
    static float Yield(float beyond) => MathF.Sign(beyond) * Stretch * (1 - 1 / (MathF.Abs(beyond) / (2 * Stretch) + 1));

    public void EndDrag()
    {
        isDragging = false;
        if (speed.Length() > FastestGlide) speed *= FastestGlide / speed.Length();
    }

    public void Step(float seconds)
    {
        if (seconds <= 0) return;
        if (isDragging) speed = Vector2.Lerp(speed, (Offset - before) / seconds, 1 - MathF.Exp(-Following * seconds));
        else if (speed != Vector2.Zero || Clamp(Offset) != Offset) Glide(seconds);
        before = Offset;
    }

    void Glide(float seconds)
    {
        speed *= MathF.Exp(-Slowing * seconds);
        var next = Offset + speed * seconds;
        var edge = Clamp(next);
        if (next.X != edge.X) speed.X = 0;
        if (next.Y != edge.Y) speed.Y = 0;
        next = Vector2.Lerp(next, edge, 1 - MathF.Exp(-Pull * seconds));
        if ((next - edge).Length() < 0.005f) next = edge;
        if (speed.Length() < Still) speed = Vector2.Zero;
        wanted = edge;
        Put(next);
    }
}
