namespace NSSeasonPass.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSSeasonPass.Save;

/// <summary>The way to the season, as long as one runs.</summary>
public sealed class SeasonPassButton : UIView
{
    [Authored] Label caption;
    [Authored] Dot dot;

    static SeasonPassInstance? Season => SeasonPassController.Instance.SeasonPassHolder.SeasonPassInstance;

    protected override void WhenCreated()
    {
        SeasonPassController.Instance.Attach(this);
        dot.Ask(() => Sign.Red(Season is { } season && season.GetRewardsToLevel(season.ReachedLevel).Count > 0));
        Hide();
    }

    protected override void EachFrame()
    {
        if (Season?.Timer is { Completed: false } timer) caption.SetLocalize(timer.Remaining);
    }

    [ObserverMethod] void OnSeasonPassStart(SeasonPassInstance season) => Show();
    [ObserverMethod] void OnSeasonPassFinish() => Hide();

    void OnTap() => SeasonPassController.Instance.OpenSeasonPassPanel();
}
