namespace Hollix;

/// <summary>A movement that a figure can play by name.</summary>
/// <param name="Length">Seconds of one round, after which it goes on without a jump.</param>
/// <param name="Frames">So many pictures a round are enough for a small figure.</param>
/// <param name="Pose">Turns the bones for a moment of it.</param>
/// <param name="Face">Shown meanwhile.</param>
sealed record FigureMotion(string Name, float Length, int Frames, Action<Skeleton, float> Pose, string? Face = null)
{
    /// <summary>Instead of one face: which one is shown when.</summary>
    public Func<float, string>? FaceAt { get; init; }
    /// <summary>It goes on until another one begins.</summary>
    public bool Loops { get; init; }
    public bool HasFace => Face != null || FaceAt != null;

    public static readonly FigureMotion Idle = new("Idle", 7, 24, Breathe);
    public static readonly FigureMotion Walk = new("Walk", 0.46f, 12, Stride);
    static readonly FigureMotion joy = new("animation", 1.8f, 30, Rejoice, "Happy");

    /// <summary>Besides these, every face is a movement: the idle one with that face.</summary>
    public static FigureMotion? Find(string name) => name == Idle.Name ? Idle : name == Walk.Name ? Walk : name == joy.Name ? joy : FigureMotions.Find(name);

    static float Wave(float time, float seconds, float start = 0) => MathF.Sin((time / seconds + start) * 2 * MathF.PI);

    /// <summary>Every wave fits into the round a whole number of times.</summary>
    static void Breathe(Skeleton figure, float time)
    {
        var size = figure.Art.IsPortrait ? 1 : 0.3f;
        var breath = (1 - MathF.Cos(time / 3.5f * 2 * MathF.PI)) / 2;
        figure.Move("chest", 0, 2 * breath * size);
        figure.Turn("head", 1.1f * Wave(time, 7) + 0.5f * Wave(time, 3.5f, 0.3f));
        figure.Turn("armL", -0.9f * breath);
        figure.Turn("armR", 0.9f * breath);
        figure.Turn("hair-back", 1.1f * Wave(time, 7, 0.2f));
        if (figure.Art.IsPortrait) figure.Turn("hair-front", 0.3f * Wave(time, 3.5f));
    }

    static void Stride(Skeleton figure, float time)
    {
        var swing = Wave(time, Walk.Length);
        var legs = figure.Art.HasLongSkirt ? 8 : 16;
        figure.Turn("legL", legs * swing);
        figure.Turn("legR", -legs * swing);
        figure.Turn("armL", -18 * swing);
        figure.Turn("armR", 18 * swing);
        // Highest when one foot passes the other.
        figure.Move("hips", 0, 1.6f * (1 - MathF.Abs(swing)));
        figure.Move("chest", 0, 1 - MathF.Abs(swing));
        figure.Turn("chest", -1.2f * swing);
        figure.Turn("head", 1.5f * swing);
        figure.Turn("hair-back", 4 * Wave(time, Walk.Length / 2, 0.3f));
    }

    /// <summary>Two small hops with the head thrown back.</summary>
    static void Rejoice(Skeleton figure, float time)
    {
        var strength = MathF.Sin(time / joy.Length * MathF.PI);
        figure.Move("hips", 0, MathF.Abs(Wave(time, joy.Length)) * (figure.Art.IsPortrait ? 16 : 5));
        figure.Turn("head", 4 * strength);
        figure.Turn("armL", -4 * strength);
        figure.Turn("armR", 4 * strength);
        figure.Turn("hair-back", -3 * Wave(time, joy.Length / 2));
    }
}
