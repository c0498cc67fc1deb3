namespace NSWheelRollEvent.View;

using System.Numerics;
using NSCardFlipEvent.View;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSReward.Model;
using NSWheelRollEvent.Model;
using NSWheelRollEvent.Save;

/// <summary>The wheel and the buttons that turn it.</summary>
public sealed class WheelRollWindow : Component
{
    /// <summary>With fewer turns than that the button offers ten.</summary>
    const int FewestAtOnce = 2, AtOnce = 10;

    [Authored] WheelRollItem item;
    [Authored] WheelRollShuffleAnim wheelRollShuffleAnim;
    [Authored] ClaimRewardsWindow claimRewardsWindow;
    [Authored] Toggle skipAnimationToggle;
    [Authored] CurrencyView spinOneCost, spinTenCost;
    [Authored] Label spinXRollText;
    [Authored] SceneObject buttons, controls, toMissions;
    List<WheelRollItem> wheelRollRewardsItems = [];
    WheelRollEvent? wheelRollEvent;

    static WheelRollEventInstance? Week => WheelRollEventController.Instance.WheelRollEventHolder.WheelRollEventInstance;
    static CurrenciesController Wallet => CurrenciesController.Instance;
    bool IsEventActive => wheelRollEvent != null && Week != null;

    protected override void WhenCreated() => wheelRollRewardsItems = [.. Enumerable.Range(0, WheelRollShuffleAnim.Fields).Select(slot =>
    {
        var field = NSCopperKettle.Base.View.CreateItem(item);
        field.Place(slot);
        return field;
    })];

    protected override void WhenEnabled() => Show();

    public void Show()
    {
        wheelRollEvent = Week?.WheelRollEvent;
        if (wheelRollEvent != null && wheelRollRewardsItems.Count > 0)
        {
            foreach (var row in wheelRollEvent.WheelRewards) wheelRollRewardsItems[row.Slot].SetRewardInfo(row, Sprites.Find("wheel-field-" + row.BackgroundImageName));
            wheelRollShuffleAnim.Setup(wheelRollRewardsItems);
            UpdateDynamicRollCost();
        }
        controls.SetActive(true);
        // What was won when the last fair ended.
        claimRewardsWindow.Hide();
        WheelRollEventController.Instance.EnableDisableInput(true);
    }

    /// <summary>Nobody knows yet what was won.</summary>
    public bool IsTurning => wheelRollShuffleAnim.IsRunning;

    /// <summary>While the captain greets there is only the wheel behind her.</summary>
    public void ShowButtons(bool isShown) => buttons.SetActive(isShown);

    public void UpdateCurrency(Currency currency)
    {
        if (currency.GetID() == WheelRollEvent.RollCurrencyId) UpdateDynamicRollCost();
    }

    static (int Count, Currency Cost) Several(WheelRollEvent row)
    {
        var (count, cost) = row.GetMaxRollInfo(Wallet.GetValue(WheelRollEvent.RollCurrencyId));
        return count < FewestAtOnce ? (AtOnce, row.RollCostTen) : (count, cost);
    }

    void UpdateDynamicRollCost()
    {
        if (wheelRollEvent == null) return;
        var (count, cost) = Several(wheelRollEvent);
        spinXRollText.SetLocalize("RollXTimes", $"{count}");
        spinOneCost.SetupMissingColor(wheelRollEvent.RollCostSingle);
        spinTenCost.SetupMissingColor(cost);
    }

    void OnTapSpinOne()
    {
        if (IsEventActive) Spin(1, wheelRollEvent!.RollCostSingle);
    }

    void OnTapSpinTen()
    {
        if (!IsEventActive) return;
        var (count, cost) = Several(wheelRollEvent!);
        Spin(count, cost);
    }

    /// <summary>What comes is granted before anything is shown.</summary>
    void Spin(int count, Currency price)
    {
        if (price.Value <= 0) return;
        if (!Wallet.Take(price))
        {
            // There they can be earned.
            if (!Tween.IsAnimated(toMissions.Transform)) toMissions.Transform.PunchScale(new Vector3(0.08f), 0.5f, 4);
            return;
        }
        WheelRollEventController.Instance.EnableDisableInput(false);
        var results = Week!.Roll(count);
        Week.ClaimRewards(results);
        if (skipAnimationToggle.IsOn)
        {
            ShowRewards(results);
            return;
        }
        controls.SetActive(false);
        wheelRollShuffleAnim.StartAnimation(results, ShowRewards);
    }

    void ShowRewards(List<SlotWeightReward> results)
    {
        controls.SetActive(true);
        WheelRollEventController.Instance.EnableDisableInput(true);
        claimRewardsWindow.Setup(Week?.Won ?? []);
        Reward.TellLost(Week?.Lost ?? 0);
        if (results.Exists(result => result.RewardInstance is CurrencyReward { CurrencyId: WheelRollEvent.ShopCurrencyId })) SoundController.Instance.PlaySound("WheelShells");
    }

    void OnTapSkip() => skipAnimationToggle.IsOn = !skipAnimationToggle.IsOn;

    /// <summary>Also in the middle of it.</summary>
    void OnChangeSkip(bool skips)
    {
        if (skips) wheelRollShuffleAnim.Finish();
    }

    void OnTapHideRewards() => claimRewardsWindow.Hide();
}
