namespace Hollix;

using System.Globalization;
using System.Numerics;
using System.Text.Json;

/// <summary>The movements that are written in motions.json: how each bone turns and moves over time.</summary>
static class FigureMotions
{
    readonly record struct Key(float Time, Vector2 Value, Ease Ease);

    static readonly Dictionary<string, FigureMotion> known = [];
    static readonly Dictionary<string, float> longTools = [];

    public static FigureMotion? Find(string name) => known.GetValueOrDefault(name);
    /// <summary>How much of its movements the arm with the tool makes: a staff would sweep through the whole shop.</summary>
    public static float ToolArm(string outfit) => longTools.GetValueOrDefault(outfit, 1);

    public static void Index(string file)
    {
        known.Clear();
        longTools.Clear();
        if (!File.Exists(file)) return;
        using var json = JsonDocument.Parse(
            File.ReadAllText(file), new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        foreach (var outfit in json.RootElement.GetProperty("longTools").EnumerateObject()) longTools[outfit.Name] = outfit.Value.GetSingle();
        foreach (var size in (string[])["small", "portrait"])
            foreach (var motion in json.RootElement.GetProperty(size).EnumerateObject()) known[motion.Name] = Read(motion.Name, motion.Value);
    }

    static FigureMotion Read(string name, JsonElement motion)
    {
        (string Bone, Key[] Keys)[] Tracks(string kind) =>
            motion.TryGetProperty(kind, out var bones) ? [.. bones.EnumerateObject().Select(bone => (bone.Name, Keys(bone.Value.GetString()!)))] : [];
        var (turns, moves) = (Tracks("turn"), Tracks("move"));
        return new FigureMotion(name, motion.GetProperty("seconds").GetSingle(), motion.GetProperty("pictures").GetInt32(), Pose)
        {
            FaceAt = motion.TryGetProperty("face", out var faces) ? Faces(faces.GetString()!) : null,
            Loops = motion.TryGetProperty("loop", out var loops) && loops.GetBoolean(),
        };

        void Pose(Skeleton figure, float time)
        {
            foreach (var (bone, keys) in turns) figure.Turn(bone, At(keys, time).X * (bone == "armL" ? figure.Art.ToolArm : 1));
            foreach (var (bone, keys) in moves) figure.Move(bone, At(keys, time).X, At(keys, time).Y);
        }
    }

    static (float Time, string Value)[] Split(string text) =>
        [.. text.Split(';', StringSplitOptions.TrimEntries).Select(key => key.Split(':', 2)).Select(key => (Number(key[0]), key[1].Trim()))];

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>"0.4: 12 OutBack", "0.4: 1 -2"</summary>
    static Key[] Keys(string text) => [.. Split(text).Select(key =>
    {
        var words = key.Value.Split(' ').ToList();
        if (Easing.TryParse(words[^1], out var ease) && !char.IsDigit(words[^1][^1])) words.RemoveAt(words.Count - 1);
        else ease = Ease.InOutSine;
        return new Key(key.Time, new Vector2(Number(words[0]), words.Count > 1 ? Number(words[1]) : 0), ease);
    })];

    static Vector2 At(Key[] keys, float time)
    {
        var next = Array.FindIndex(keys, key => key.Time > time);
        if (next <= 0) return next == 0 ? keys[0].Value : keys[^1].Value;
        var (from, to) = (keys[next - 1], keys[next]);
        return Vector2.Lerp(from.Value, to.Value, to.Ease.At((time - from.Time) / (to.Time - from.Time)));
    }

    static Func<float, string> Faces(string text)
    {
        var keys = Split(text);
        return time => keys.LastOrDefault(key => key.Time <= time, (0, FigureMotion.Idle.Name)).Value;
    }
}
