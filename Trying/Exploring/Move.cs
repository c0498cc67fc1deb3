namespace CopperKettle.Trying;

using Hollix;
using NSTutorial;
using NSTutorial.Model;

/// <summary>Something that hands do, as a line that a test can repeat.</summary>
/// <param name="Do">Tells what is wrong, if it sees that itself.</param>
public sealed record Move(string Line, Func<HeadlessGame, string?> Do)
{
    /// <summary>Where the player was in the first hour.</summary>
    public string Step { get; } = StepNow;

    public static Move Of(string line, Action<HeadlessGame> act) => new(line, game =>
    {
        act(game);
        return null;
    });

    public static string StepNow => TutorialController.Instance.TutorialHolder.Tutorials.FirstOrDefault(TutorialStep.IsMain) ?? "";

    /// <summary>A name that people find on the screen.</summary>
    public static string NameOf(SceneObject thing) => string.Join('/', thing.Path.Split('/').TakeLast(3));
}
