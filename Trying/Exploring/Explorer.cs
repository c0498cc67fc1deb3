namespace CopperKettle.Trying;

using System.Diagnostics;
using Hollix;
using NSTutorial;
using NSTutorial.Model;

/// <summary>
/// Plays without a plan until something is wrong, and then looks for the shortest way there. Whoever is new to the shop ("new") has the first
/// hour to get through all the same; whoever begins at one of its steps, the next few.
/// </summary>
public sealed class Explorer(string profile, int seed)
{
    const int Moves = 150, BetweenHomes = 30, MovesPerStep = 6, Stretch = 4;
    const double LongestStep = 1200;
    static readonly DateTime[] dates = [HeadlessGame.Today, new(2026, 12, 24, 23, 40, 0), new(2027, 1, 17, 23, 50, 0), new(2027, 1, 15, 12, 0, 0), new(2027, 2, 5, 19, 0, 0)];

    readonly bool isNew = profile == "new" || TutorialStep.IsMain(profile);
    List<Move> done = [];

    public string? Wrong { get; private set; }
    /// <summary>The way there, as a test would go it.</summary>
    public IEnumerable<string> Way => [Begin, .. isNew ? ["var player = new Newcomer(game);"] : Array.Empty<string>(), .. done.SelectMany(Lines)];

    DateTime Date => dates[TutorialStep.IsMain(profile) ? 0 : seed % dates.Length];
    string Begin => $"using var game = HeadlessGame.Start(\"{profile}\", width: 1280, height: 720, seed: {seed}, date: new DateTime({Date:yyyy, M, d, H, m}, 0)).OpenShop();";

    IEnumerable<string> Lines(Move move) => isNew ? [$"while (Move.StepNow != \"{move.Step}\") player.Play();", move.Line] : [move.Line];

    public Explorer Play()
    {
        Wrong = Try(isNew ? FirstHour : Day);
        return this;
    }

    /// <summary>Whether the same way leads there once more. How fast the server answers differs from one time to the next.</summary>
    public bool ComesAgain() => Again(done) != null;

    /// <summary>Leaves out what isn't needed, for as long as there is time.</summary>
    public void Shorten(TimeSpan time)
    {
        var watch = Stopwatch.StartNew();
        for (var part = (done.Count + 1) / 2; part > 0; part /= 2)
            for (var from = 0; from < done.Count && watch.Elapsed < time;)
                if (Again([.. done.Take(from), .. done.Skip(from + part)]) is { } shorter) done = shorter;
                else from += part;
    }

    /// <summary>What was done until the same thing was wrong; nothing when it never was.</summary>
    List<Move>? Again(List<Move> way)
    {
        var before = done;
        done = [];
        var again = KindOf(Try(game => Repeat(game, way))) == KindOf(Wrong) ? done : null;
        done = before;
        return again;
    }

    static string? KindOf(string? wrong) => wrong?.Split(':')[0];

    string? Try(Func<HeadlessGame, string?> play)
    {
        try
        {
            using var game = HeadlessGame.Start(profile, width: 1280, height: 720, seed: seed, date: Date).OpenShop();
            return play(game);
        }
        catch (Exception error) when (error is TimeoutException or InvalidOperationException)
        {
            return $"{error.GetType().Name}: {error.Message}";
        }
    }

    string? Make(HeadlessGame game, Move move)
    {
        done.Add(move);
        var wrong = move.Do(game);
        return IsInShop ? wrong ?? Watch.Look(game) : null;
    }

    /// <summary>Who logs out has seen enough.</summary>
    static bool IsInShop => Scenes.Current?.Name == "Main";

    string? Day(HeadlessGame game)
    {
        var hands = new RestlessHands(new Random(seed));
        for (var i = 1; i <= Moves && IsInShop; i++)
            if (Make(game, i % BetweenHomes == 0 ? WayHome.Check : hands.Next()) is { } wrong) return wrong;
        return IsInShop ? Make(game, ComingBack.Check) : null;
    }

    // ---- the first hour

    /// <summary>Each seed begins at the last step of the one before. Once around, all press something else first.</summary>
    public static string StepOf(int seed) => Profiles.Steps[seed * (Stretch - 1) % Profiles.Steps.Count];
    int FirstPress => profile == "new" ? seed : seed * (Stretch - 1) / Profiles.Steps.Count;

    string? FirstHour(HeadlessGame game)
    {
        var dice = new Random(seed);
        var (hands, step, left, steps) = (new RestlessHands(dice), "", 0, 0);
        return Learn(game, () =>
        {
            if (Move.StepNow == step) return dice.Next(3) == 0 && left-- > 0 ? Make(game, hands.Next()) : null;
            // When a step begins, the most is free to be pressed. In the end she gives in: a restart would free her from any trap.
            (step, left) = (Move.StepNow, MovesPerStep);
            return Make(game, steps++ % Stretch == seed % Stretch ? RestlessHands.Close : GameTestBot.Click(FirstPress));
        });
    }

    string? Repeat(HeadlessGame game, IReadOnlyList<Move> moves)
    {
        var next = 0;
        if (isNew) return Learn(game, () => next < moves.Count && moves[next].Step == Move.StepNow ? Make(game, moves[next++]) : null);
        return moves.Select(move => Make(game, move)).FirstOrDefault(wrong => wrong != null);
    }

    /// <summary>Whatever she does besides, she gets through.</summary>
    string? Learn(HeadlessGame game, Func<string?> besides)
    {
        var (player, step, spent, steps) = (new Newcomer(game), "", 0.0, 0);
        while (IsInShop && !TutorialController.Instance.TutorialHolder.IsFinished)
        {
            if (Move.StepNow != step)
            {
                if (profile != "new" && steps++ == Stretch) return null;
                (step, spent) = (Move.StepNow, 0);
            }
            if (besides() is { } wrong) return wrong;
            if (spent > LongestStep) return $"the first hour doesn't go on: {step}";
            var begun = FrameTime.UnscaledNow;
            try
            {
                player.Play();
            }
            catch (InvalidOperationException)
            {
                // What she wants lies behind something that she has opened.
                game.Press(Key.Escape);
                game.Run(1);
            }
            spent += FrameTime.UnscaledNow - begun;
        }
        return IsInShop ? Make(game, ComingBack.Check) : null;
    }
}
