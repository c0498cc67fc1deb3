namespace NSSeasonPass.Save;

public sealed class SeasonPassHolder
{
    [Saved] SeasonPassInstance? seasonPassInstance;

    public SeasonPassInstance? SeasonPassInstance => seasonPassInstance;

    public void Reinstance() { }
    public void CheckStartNewSeasonPass() { }
}
