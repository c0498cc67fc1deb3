namespace NSSeasonPass.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSSeasonPass.Save;

/// <summary>The way to the season, as long as one runs.</summary>
public sealed class SeasonPassButton : TimedButton
{
    static SeasonPassInstance? Season => SeasonPassController.Instance.SeasonPassHolder.SeasonPassInstance;

    protected override Timer? Ends => Season?.Timer;
    protected override Sign? Mark() => Sign.Red(Season is { } season && season.GetRewardsToLevel(season.ReachedLevel).Count > 0);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        SeasonPassController.Instance.Attach(this);
    }

    [ObserverMethod] void OnSeasonPassStart(SeasonPassInstance season) => Show();
    [ObserverMethod] void OnSeasonPassFinish() => Hide();

    void OnTap() => SeasonPassController.Instance.OpenSeasonPassPanel();
}
