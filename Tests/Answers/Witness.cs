namespace CopperKettle.Tests.Answers;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using SkiaSharp;

/// <summary>Sees and hears the shop as somebody does who sits in front of it, and notes every action that was not answered at once.</summary>
sealed class Witness : IObserver
{
    /// <summary>Pixels of a small icon at 1280x720, and a difference in colour that one sees.</summary>
    const int Seen = 250, Difference = 20;
    /// <summary>As far around a thing as its own answer goes.</summary>
    const int Reach = 50;

    readonly HeadlessGame game;
    readonly List<string> heard = [];

    public List<string> Silent { get; } = [];
    public int Actions { get; private set; }

    public Witness(HeadlessGame game)
    {
        this.game = game;
        SoundController.Instance.Attach(this);
    }

    /// <summary>Long ceremonies have players of their own.</summary>
    static string[] Playing => [.. Scenes.All<AudioSource>().Where(source => source is { Music: false, IsPlaying: true }).Select(source => source.Clip!.Name)];

    [ObserverMethod] void OnPlaySound(string sound) => heard.Add(sound);

    public void Tap(string action, string sound, string path, SceneObject? at = null, bool shines = false) =>
        Tap(action, sound, game.Object(path), at, shines);

    /// <summary>The pointer rests there first: what the press itself changes is what counts.</summary>
    public void Tap(string action, string sound, SceneObject target, SceneObject? at = null, bool shines = false)
    {
        Pointer.Move(HeadlessGame.PlaceOf(target));
        game.Run(0.4);
        Do(action, sound, () => game.Tap(target), at, shines);
    }

    /// <param name="sound">One of these, with "|" between them, has to be heard.</param>
    /// <param name="at">The thing that has to answer itself; otherwise anything on the screen may.</param>
    /// <param name="shines">It is something to celebrate.</param>
    public void Do(string action, string sound, Action act, SceneObject? at = null, bool shines = false)
    {
        Actions++;
        Vector2? place = at != null ? HeadlessGame.PlaceOf(at) : null;
        var idle = Look();
        game.Run(0.07);
        var before = Look();
        var playing = Playing;
        heard.Clear();
        act();
        heard.AddRange(Playing.Except(playing));
        var after = Look();
        // What lives by itself is no answer.
        var changed = Enumerable.Range(0, after.Length).Count(i => IsNear(i, place) && Differ(before[i], after[i]) && !Differ(idle[i], before[i]));
        if (changed < Seen) Silent.Add($"{action}: nothing to be seen ({changed} pixels)");
        if (shines && !Scenes.All<CelebrationLight>().Any()) Silent.Add($"{action}: no light");
        if (!heard.Intersect(sound.Split('|')).Any()) Silent.Add($"{action}: no {sound}, only {string.Join(", ", heard.DefaultIfEmpty("silence"))}");
        game.Run(0.6);
    }

    SKColor[] Look()
    {
        using var picture = game.Picture();
        using var pixels = SKBitmap.FromImage(picture);
        return pixels.Pixels;
    }

    static bool IsNear(int pixel, Vector2? place) => place is not { } at
        || (Math.Abs(pixel % Screen.Width - at.X) < Reach && Math.Abs(Screen.Height - pixel / Screen.Width - at.Y) < Reach);

    static bool Differ(SKColor one, SKColor other) =>
        Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue) > Difference;
}
