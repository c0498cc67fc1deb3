namespace NSReward.Model;

using NSCardFlipEvent;
using NSCardFlipEvent.Model;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSWheelRollEvent;
using NSWheelRollEvent.Model;

[Usage("currency|amount", "Any currency.")]
public sealed class CurrencyReward(string args) : Reward(args)
{
    readonly Currency own = Of(Arg<string>(args, 0), Arg<long>(args, 1));
    Currency? other;
    long lost;

    Currency Granted => other ?? own;
    /// <summary>Whatever the store has made of it.</summary>
    public int TableAmount => Shown(own.Value);
    public string CurrencyId => own.GetID();

    /// <summary>Anchors and spoons are taken away before each fair: they are for one that runs.</summary>
    public override bool CanClaim => CurrencyId switch
    {
        WheelRollEvent.RollCurrencyId => WheelRollEventController.Instance.WheelRollEventHolder.WheelRollEventInstance != null,
        CardFlipFreeEvent.CurrencyId => CardFlipEventController.Instance.CardFlipEventHolder.CardFlipFreeEventInstance != null,
        _ => true,
    };

    /// <summary>The store may change what is granted, and undo it.</summary>
    public void SetCurrency(Currency currency) => other = currency;
    public void ResetCurrency() => other = null;

    /// <summary>The kind decides the rules of a put: Energy has a limit.</summary>
    static Currency Of(string id, long amount) => id == Energy.Id ? Energy.ValueOf(amount) : new Currency(amount, id);

    public override int Lost => Shown(lost);

    long Spare
    {
        get
        {
            var held = CurrenciesController.Instance.GetValue(Granted.GetID());
            return Math.Min(Granted.Value, held + Granted.Value - Granted.Add(held));
        }
    }

    public override string? WhySpare => Spare > 0 ? LocalizationRepository.GetText("EnergySpare", $"{Spare}") : null;
    public override bool IsSpare => Spare > 0 && Spare == Granted.Value;

    public override void ClaimWithoutInfo()
    {
        var sum = CurrenciesController.Instance.GetValue(Granted.GetID()) + Granted.Value;
        CurrenciesController.Instance.Put(Granted);
        lost = sum - CurrenciesController.Instance.GetValue(Granted.GetID());
        CurrenciesController.Instance.FleshCurrency(Granted.GetID());
    }

    public override string GetSpriteId() => Granted.GetID();
    public override int GetRewardAmount() => Shown(Granted.Value);
    protected override string NameKey => Granted.GetID();
}
