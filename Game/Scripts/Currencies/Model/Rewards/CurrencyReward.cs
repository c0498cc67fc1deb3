namespace NSReward.Model;

using NSCopperKettle.Model;

/// <summary>currency|amount</summary>
public sealed class CurrencyReward : Reward
{
    Currency currency = null!;

    public CurrencyReward(string args) : base(args) => ResetCurrency();

    /// <summary>The store may change what is granted, and undo it.</summary>
    public void SetCurrency(Currency other) => currency = other;
    public void ResetCurrency() => currency = Of(ArgsArray[0], LongArg(1));

    /// <summary>The kind decides the rules of a put: Energy has a limit.</summary>
    static Currency Of(string id, long amount) => id == Energy.Id ? Energy.ValueOf(amount) : new Currency(amount, id);

    public override void ClaimWithoutInfo()
    {
        CurrenciesController.Instance.Put(currency);
        CurrenciesController.Instance.FleshCurrency(currency.GetID());
    }

    public override void Claim() => ClaimAndShow();
    public override string GetSpriteId() => currency.GetID();
    public override int GetRewardAmount() => Shown(currency.Value);
    public override string GetLocalizedName() => Text(currency.GetID());
}
