namespace Hollix.Tests;

using System.Numerics;

public sealed class ParticleTests : ScreenTest
{
    [Fact]
    public void A_stream_ends_when_it_is_stopped_and_those_in_the_air_live_on()
    {
        var sparks = Box("sparks", Canvas).Add<Particles>();
        (sparks.Burst, sparks.Rate, sparks.Life, sparks.Duration) = (10, 50, new Vector2(0.5f, 0.5f), 100);
        Run(0.2);
        Assert.False(sparks.IsSeen);
        sparks.Play();
        Run(0.2);
        Assert.InRange(sparks.Count, 19, 20);
        Run(2);
        Assert.InRange(sparks.Count, 24, 26);
        sparks.Stop();
        Run(0.3);
        Assert.InRange(sparks.Count, 5, 15);
        Run(0.3);
        Assert.False(sparks.IsSeen);
    }
}
