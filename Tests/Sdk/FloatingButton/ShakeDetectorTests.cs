namespace Vantora.Tests.FloatingButton;

using Vantora.FloatingButton;

public sealed class ShakeDetectorTests
{
    readonly ShakeDetectionState _state = new();

    [Theory]
    [InlineData("a shake", new float[] { 20, 5, 20, 5 }, new[] { 0, 0.05f, 0.10f, 0.15f }, 3)]
    [InlineData("too few samples", new float[] { 20, 20, 20 }, new[] { 0, 0.1f, 0.2f }, -1)]
    [InlineData("too short", new float[] { 20, 20, 20, 20 }, new[] { 0, 0.03f, 0.06f, 0.09f }, -1)]
    [InlineData("too weak a share", new float[] { 20, 5, 5, 5, 5, 5, 5 }, new[] { 0, 0.04f, 0.08f, 0.12f, 0.16f, 0.20f, 0.24f }, -1)]
    [InlineData("strong ones out of the window", new float[] { 20, 20, 5, 5, 5, 5 }, new[] { 0, 0.01f, 0.3f, 0.4f, 0.45f, 0.5f }, -1)]
    [InlineData("exactly at the threshold", new float[] { 13, 13, 13, 13 }, new[] { 0, 0.05f, 0.10f, 0.15f }, -1)]
    public void ReportsOnTheSampleThatCompletesAShake(string what, float[] magnitudes, float[] times, int expected)
    {
        var reported = Enumerable.Range(0, times.Length).Where(i => Feed(magnitudes[i], times[i])).ToArray();

        Assert.True(reported.SequenceEqual(expected < 0 ? [] : [expected]), what);
    }

    [Fact]
    public void HoldsBackTheNextShakeForASecondAndThenReportsItAtOnce()
    {
        var reports = new List<float>();
        // 32 frames a second, so that each time is exact.
        for (var frame = 0; frame <= 64; frame++)
            if (Feed(20, frame / 32f))
                reports.Add(frame / 32f);

        Assert.Equal([4 / 32f, 36 / 32f], reports);
    }

    [Fact]
    public void ClearingLetsTheNextShakeThrough()
    {
        Assert.Contains(true, Shake(5));
        Assert.DoesNotContain(true, Shake(5.5f));

        _state.Clear(resetCooldown: true, 1);

        Assert.Equal(0, _state.SampleCount);
        Assert.Contains(true, Shake(5.9f));
    }

    List<bool> Shake(float start) => [.. Enumerable.Range(0, 4).Select(i => Feed(20, start + i * 0.05f))];

    bool Feed(float magnitude, float time) =>
        ShakeDetector.Detect(_state, new ShakeDetectionSample { AccelerationY = -magnitude, TimeSeconds = time }, null);
}
