namespace CopperKettle.Trying;

using System.Diagnostics;
using Hollix;
using NSTutorial;

/// <summary>
/// Plays without a plan until something is wrong, and then looks for the shortest way there. Whoever is new to the shop ("new") has the first
/// hour to get through all the same.
/// </summary>
public sealed class Explorer(string profile, int seed)
{
    const int Moves = 150, BetweenHomes = 30, MovesPerStep = 6;
    const double LongestStep = 1200;
    static readonly DateTime[] dates = [HeadlessGame.Today, new(2026, 12, 24, 23, 40, 0), new(2027, 1, 17, 23, 50, 0), new(2027, 1, 15, 12, 0, 0), new(2027, 2, 5, 19, 0, 0)];

    List<Move> done = [];

    public string? Wrong { get; private set; }
    /// <summary>The way there, as a test would go it.</summary>
    public IEnumerable<string> Way => [Begin, .. done.SelectMany(Lines)];

    DateTime Date => dates[seed % dates.Length];
    string Begin => $"using var game = HeadlessGame.Start(\"{profile}\", width: 1280, height: 720, seed: {seed}, date: new DateTime({Date:yyyy, M, d, H, m}, 0)).OpenShop();";

    IEnumerable<string> Lines(Move move) => profile == "new" ? [$"while (Move.StepNow != \"{move.Step}\") player.Play();", move.Line] : [move.Line];

    public Explorer Play()
    {
        Wrong = Try(profile == "new" ? FirstHour : Day);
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
        using var game = HeadlessGame.Start(profile, width: 1280, height: 720, seed: seed, date: Date).OpenShop();
        try
        {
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
        return null;
    }

    // ---- the first hour

    string? FirstHour(HeadlessGame game)
    {
        var dice = new Random(seed);
        var (hands, step, left) = (new RestlessHands(dice), Move.StepNow, 0);
        return Learn(game, () =>
        {
            if (Move.StepNow == step) return dice.Next(3) == 0 && left-- > 0 ? Make(game, hands.Next()) : null;
            // When a step begins, the most is free to be pressed. In the end she gives in: a restart would free her from any trap.
            (step, left) = (Move.StepNow, MovesPerStep);
            return Make(game, GameTestBot.Click(seed));
        });
    }

    string? Repeat(HeadlessGame game, IReadOnlyList<Move> moves)
    {
        var next = 0;
        if (profile == "new") return Learn(game, () => next < moves.Count && moves[next].Step == Move.StepNow ? Make(game, moves[next++]) : null);
        return moves.Select(move => Make(game, move)).FirstOrDefault(wrong => wrong != null);
    }

    /// <summary>Whatever she does besides, she gets through.</summary>
    static string? Learn(HeadlessGame game, Func<string?> besides)
    {
        var (player, step, spent) = (new Newcomer(game), "", 0.0);
        while (IsInShop && !TutorialController.Instance.TutorialHolder.IsFinished)
        {
            if (Move.StepNow != step) (step, spent) = (Move.StepNow, 0);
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
        return null;
    }
}
