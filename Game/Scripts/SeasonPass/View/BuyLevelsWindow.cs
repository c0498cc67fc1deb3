namespace NSSeasonPass.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSSeasonPass.Save;

/// <summary>Levels for crystals, and all that they pay at once.</summary>
public sealed class BuyLevelsWindow : UIView
{
    [Authored] ImageText reward;
    [Authored] Label levelText, rangeText, buyText;
    [Authored] Image slider;
    [Authored] Button plusButton, minusButton;
    [Authored] float plusMinusButtonPressSpeed, plusMinusButtonPressSpeedDelay;
    [Authored] CurrencyView currencyView;
    readonly List<ImageText> rewards = [];
    int minLevel, claimToLevel;

    static SeasonPassInstance Season => SeasonPassController.Instance.SeasonPassHolder.SeasonPassInstance!;

    protected override void WhenCreated() => SeasonPassController.Instance.Attach(this);

    public override void Show()
    {
        base.Show();
        minLevel = claimToLevel = Season.CurrentSeasonPassLevel!.level;
        Setup();
    }

    public void Setup()
    {
        var last = Season.SeasonPass.levels[^1].level;
        claimToLevel = Math.Clamp(claimToLevel, minLevel, last);
        var count = claimToLevel - minLevel + 1;
        levelText.Text = $"{claimToLevel}";
        if (count == 1) rangeText.SetLocalize("LevelNumber", $"{claimToLevel}");
        else rangeText.SetLocalize("SeasonLevels", $"{minLevel}", $"{claimToLevel}");
        buyText.SetLocalize(count == 1 ? "BuyOneLevel" : "BuyMoreLevels", $"{count}");
        // What looks the same is counted together.
        Fill(reward, rewards, Season.GetRewardsToLevel(claimToLevel).GroupBy(given => given.GetSpriteId()),
            (line, same) => line.Setup($"{same.Sum(given => given.GetRewardAmount())}", same.Key));
        plusButton.Interactable = claimToLevel < last;
        minusButton.Interactable = minLevel < claimToLevel;
        slider.FillAmount = (float)claimToLevel / last;
        currencyView.SetupMissingColor(Season.GetPriceToLevel(minLevel, claimToLevel));
    }

    void AddLevel() => Choose(claimToLevel + 1);
    void RemoveLevel() => Choose(claimToLevel - 1);

    void Choose(int level)
    {
        claimToLevel = level;
        Setup();
    }

    void OnTapPlus() => Hold(AddLevel);
    void OnTapMinus() => Hold(RemoveLevel);

    void Hold(Action step)
    {
        OnTapCancelInvoke();
        step();
        Repeat(plusMinusButtonPressSpeedDelay, plusMinusButtonPressSpeed, step);
    }

    void OnTapCancelInvoke()
    {
        CancelCall(AddLevel);
        CancelCall(RemoveLevel);
    }

    protected override void WhenDisabled() => OnTapCancelInvoke();

    void OnTapBuyLevels() => SeasonPassController.Instance.BuySeasonPassLevels(Season.GetPriceToLevel(minLevel, claimToLevel), claimToLevel);
    void OnTapClose() => Hide();

    [ObserverMethod] void OnBuySeasonPassLevels() => Hide();
}
