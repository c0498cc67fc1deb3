namespace CopperKettle.Workbench;

using System.Diagnostics;

/// <summary>Measured as often as it takes to be sure, beside a reference in the same run where there is one.</summary>
sealed record Measurement(string Name, string Unit, double Goal, Func<double> Measure);

static class Bench
{
    static readonly Measurement[] all =
    [
        .. CoreFigures.All,
        .. SavingFigures.All,
        .. ListFigures.All,
        .. PeopleFigures.All,
        .. WindowFigures.All,
        .. DrawingFigures.All,
        .. FloorFigures.All,
        .. TextFigures.All,
        .. GlowFigures.All,
        .. WishFigures.All,
        .. StoryFigures.All,
        .. RushFigures.All,
    ];

    public static int Run(string[] names)
    {
        Names.Know(names, name => all.Any(figure => figure.Name == name));
        var missed = 0;
        foreach (var figure in all.Where(f => names.Length == 0 || names.Contains(f.Name)))
        {
            var value = figure.Measure();
            if (double.IsNaN(value))
            {
                Console.WriteLine($"{figure.Name}: not measured, there is no screen");
                continue;
            }
            if (value > figure.Goal) missed++;
            Console.WriteLine(FormattableString.Invariant($"{figure.Name}: {value:0.##}{(figure.Unit.Length > 0 ? " " + figure.Unit : "")}  (goal {figure.Goal})"));
        }
        return missed == 0 ? 0 : 1;
    }

    /// <summary>The quickest of many runs, in milliseconds: what the work itself takes.</summary>
    public static double Time(Action work, int times = 30)
    {
        for (var i = 0; i < 3; i++) work();
        var best = double.MaxValue;
        for (var i = 0; i < times; i++)
        {
            var start = Stopwatch.GetTimestamp();
            work();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return best;
    }
}
