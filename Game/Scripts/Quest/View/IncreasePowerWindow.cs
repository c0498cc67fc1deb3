namespace NSQuest.View;

using NSConsumables.Model;

/// <summary>Power for good, up to what a body takes.</summary>
public sealed class IncreasePowerWindow : IncreaseWindow<HeroAddPower>
{
    [Authored] Label valueCurrentText, valueNextText, nowText;
    [Authored] GainBar boost;

    static int Most => QuestSystemRepository.Instance.QuestSystem.HeroMaxPowerBoost;
    int Boost => Hero.PowerBoost + Count * Effect.Amount;
    protected override bool IsTooMuch => Boost > Most;
    protected override string TooMuchText => "HeroMaxPowerBoostReached";

    protected override void ShowStats()
    {
        valueCurrentText.Text = $"{(long)Hero.HeroPower}";
        valueNextText.Text = $"{(long)(Hero.HeroPower + Count * Effect.Amount)}";
        nowText.SetLocalize("EachAddsPower", $"{Effect.Amount}");
        boost.Setup((float)Hero.PowerBoost / Most, (float)Boost / Most);
        fillerText.Text = $"{Boost}/{Most}";
    }
}
