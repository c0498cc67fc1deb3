/*
 * Checks the small rows that many tables share: weighted rewards, number ranges, dated seasons and
 * conditions, and production rates. Chance is replaced by a Draw with a fixed value, so each
 * random result can be worked out beforehand. Time is set once through TimerController and then
 * moved by the bench, second by second.
 */
namespace CopperKettle.Tests.Core;

using NSCopperKettle.Model;

/// <summary>What rows that many tables share do with their values.</summary>
public sealed class RowTests : IDisposable
{
    readonly Bench bench = new(typeof(TaskController), typeof(TimerController));

    public void Dispose()
    {
        bench.Dispose();
        // Chance is shared by all tests, so the fixed Draw must not stay behind for the next one.
        Chance.Seed(1);
    }

    sealed class Draw(float value) : IChance
    {
        /// <summary>
        /// The upper end is exclusive, as in Random.Next, so the highest result is max - 1.
        /// </summary>
        public int Next(int min, int max) => value < 1 ? min : max - 1;
        public float Next() => value;
    }

    /// <summary>
    /// The weights 1, 0 and 3 add up to 4. A draw of 0.25 gives 1, still the first reward; 0.26
    /// gives 1.04, which skips the weight of 0 and lands on the third. A draw of 1 must reach the
    /// last reward even when float sums are inexact. Without any weight the first is taken, and an
    /// empty table gives null.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1f, 0, 3 }, 0f, "0")]
    [InlineData(new[] { 1f, 0, 3 }, 0.25f, "0")]
    [InlineData(new[] { 1f, 0, 3 }, 0.26f, "2")]
    [InlineData(new[] { 0.1f, 0.7f, 0.3f, 33.3f, 0.1f, 0.2f }, 1f, "5")]
    [InlineData(new[] { 0f, 0 }, 1f, "0")]
    [InlineData(new float[0], 1f, null)]
    public void A_reward_is_drawn_by_its_weight(float[] weights, float drawn, string? reward)
    {
        Chance.Use(new Draw(drawn));
        // Each reward has its position as id, so the result names the place that was drawn.
        var table = new WeightRewards<WeightReward> { rewards = [.. weights.Select((w, i) => new WeightReward { percentage = w, reward = new($"{i}", "") })] };
        Assert.Equal(reward, table.GetRandomReward()?.GetID());
    }

    [Fact]
    public void A_range_has_both_its_ends()
    {
        var dice = new IntRange(1, 6);
        Chance.Use(new Draw(0));
        Assert.Equal((1, 3), (dice.Random(), new IntRange(3, 3).Random()));
        Chance.Use(new Draw(1));
        Assert.Equal((6, 3), (dice.Random(), new IntRange(3, 3).Random()));
        Assert.Equal((true, true, false), (dice.InRange(1), dice.InRange(6), dice.InRange(7)));
        Assert.Equal((1, 4, 6), (dice.Clamp(-2), dice.Clamp(4), dice.Clamp(9)));
    }

    sealed class Season : StartEndDateModel;

    [Fact]
    public void Dates_are_utc_and_a_dated_condition_reports_its_start()
    {
        TimerController.Instance.SyncTime(new DateTimeOffset(2035, 5, 16, 10, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds());
        Season From(string start, string end) => new() { startDate = start, endDate = end };
        // It is exactly 10:00. The first season starts now and is active, so the start belongs to
        // it; the second ends now and is not, so the end does not. Both ways of writing a date are
        // read.
        Assert.Equal((true, false, false), (
            From("2035-05-16T10:00:00", "05/16/2035 10:00:01").Active, From("2035-05-15", "2035-05-16 10:00").Active, From("2035-05-16 10:01", "2036-01-01").Active));
        var soon = (Prerequisite)Property.CreateInstance(new KeyStringPair("StartEndDate", "2035-05-16 10:01|2035-05-16 10:02"))!;
        var reports = new List<bool>();
        soon.OnPrerequisiteSatisfied += condition => reports.Add(condition.IsSatisfied());
        // The clock stands at 10:00:59, one second before the start.
        bench.Step(1, 59);
        Assert.Empty(reports);
        bench.Step(1, 5);
        Assert.True(Assert.Single(reports));
        // At 10:02:04 the condition has lapsed, but only its start was reported, not its end.
        bench.Step(1, 60);
        Assert.False(soon.IsSatisfied());
        Assert.Single(reports);
    }

    [Fact]
    public void A_rate_is_read_alike_in_every_language()
    {
        var before = System.Globalization.CultureInfo.CurrentCulture;
        // German uses the point to group digits, so reading 2.5 by the current culture would give
        // 25. The expected 24 agrees with 60 / 2.5.
        System.Globalization.CultureInfo.CurrentCulture = new("de-DE");
        var mine = (Production)Property.CreateInstance(new KeyStringPair("Production", "Iron|2.5|"))!;
        System.Globalization.CultureInfo.CurrentCulture = before;
        Assert.Equal(("Iron", 24f), (mine.ResourceId, mine.ProductionSpeed));
        Assert.Null(Property.CreateInstance("NSCopperKettle.Model.KeyStringPair", "a"));
    }
}
