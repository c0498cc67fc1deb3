namespace NSSeasonPass.Save;

/// <summary>The running season, if there is one.</summary>
public sealed class SeasonPassHolder
{
    const int RememberedSeasons = 6;

    [Saved] SeasonPassInstance? seasonPassInstance;
    /// <summary>With the computer's clock turned back and forth each goes on where it was.</summary>
    [Saved] List<SeasonPassInstance> earlierSeasons = [];

    public SeasonPassInstance? SeasonPassInstance => SeasonPassRepository.Instance.GetByID(seasonPassInstance?.GetID()) == null ? null : seasonPassInstance;

    public void Reinstance()
    {
        if (SeasonPassInstance is { } running && running.SeasonPass.StartDate <= TimerController.Instance.DateTimeNow) running.Reinstance();
        else CheckStartNewSeasonPass();
    }

    public void CheckStartNewSeasonPass()
    {
        if (seasonPassInstance is { } last) earlierSeasons.Add(last);
        if (earlierSeasons.Count > RememberedSeasons) earlierSeasons.RemoveAt(0);
        seasonPassInstance = SeasonPassRepository.Instance.GetFirst(row => row.Active) is { } season
            ? earlierSeasons.Find(earlier => earlier.GetID() == season.GetID()) ?? new SeasonPassInstance(season)
            : null;
        if (seasonPassInstance == null) return;
        earlierSeasons.Remove(seasonPassInstance);
        seasonPassInstance.Begin();
    }

    public void SeasonPassFinish() => CheckStartNewSeasonPass();
}
