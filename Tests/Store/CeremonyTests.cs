namespace CopperKettle.Tests.Store;

using NSGacha.View;

public class CeremonyTests
{
    static Material After(Action<Material> show)
    {
        var vortex = new Material("vortex");
        show(vortex);
        return vortex;
    }

    [Theory]
    [InlineData(0, 1.6f)]
    [InlineData(1, 1.6f)]
    [InlineData(2, 2.2f)]
    [InlineData(3, 3.3f)]
    public void Memories_make_it_longer(int ghosts, float seconds) => Assert.Equal(seconds, Vortex.BuildUpFor(ghosts), 3);

    [Fact]
    public void Light_gathers_and_rushes_in()
    {
        var half = After(vortex => Vortex.BuildUp(vortex, 0.5f, 0, 0));
        Assert.Equal((0.025f, 0.3f), (half.GetFloat("_Pullback"), half.GetVector("_Windup").X));
        Assert.Equal(0.1623f, After(vortex => Vortex.Rush(vortex, 0.14f * Vortex.RushDuration, 0)).GetFloat("_Strength"), 4);
        Assert.Equal(1, After(vortex => Vortex.Rush(vortex, Vortex.RushDuration, 0)).GetFloat("_Strength"), 4);
        Assert.Equal([0.55f, 0, 0, 1], new[] { 0, 0.28f, 1.275f, 1.7f }.Select(Vortex.FlashIn).Select(white => MathF.Round(white, 3)));
    }
}
