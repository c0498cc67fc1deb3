namespace NSSeasonPass.Save;

/// <summary>The running season, if there is one.</summary>
public sealed class SeasonPassHolder
{
    [Saved] SeasonPassInstance? seasonPassInstance;

    public SeasonPassInstance? SeasonPassInstance => SeasonPassRepository.Instance.GetByID(seasonPassInstance?.GetID()) == null ? null : seasonPassInstance;

    public void Reinstance()
    {
        if (SeasonPassInstance is { } running) running.Reinstance();
        else CheckStartNewSeasonPass();
    }

    public void CheckStartNewSeasonPass()
    {
        seasonPassInstance = SeasonPassRepository.Instance.GetFirst(row => row.Active) is { } season ? new SeasonPassInstance(season) : null;
        seasonPassInstance?.Reinstance();
    }
}
