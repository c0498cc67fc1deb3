namespace NSCopperKettle;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCopperKettle.View;

/// <summary>Every payment goes through here. Crystals are asked for twice: the second tap of the same sender pays what the first one saw.</summary>
public sealed class CurrenciesController : MonoController<CurrenciesController>
{
    object? takeCrystalsObject;
    long askedPrice;

    public Currencies Currencies => Profile.Instance.ProfileData!.Currencies;
    public int MaxEnergy => Currencies.MaxEnergy;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    public long GetValue(string currencyId) => Currencies.GetValue(currencyId);
    public bool CanTake(Currency currency) => Currencies.CanTake(currency);

    public bool Take(Currency currency) => TakeFor(this, currency);

    /// <param name="thing">What it pays for, where something else may take its place under the same button: that is asked for anew.</param>
    public bool TakeFor(object thing, Currency currency) => currency is Crystal crystal ? Take(crystal, thing) : TakeWithoutQuestion(currency);

    public bool Take(Crystal crystal, object? sender)
    {
        if (sender != null && crystal.Value >= 1 && CanTake(crystal) && (sender != takeCrystalsObject || crystal.Value > askedPrice))
        {
            NotifyAll("OnShowTakeCrystalsConfirmation");
            (takeCrystalsObject, askedPrice) = (sender, crystal.Value);
            return false;
        }
        if (!TakeWithoutQuestion(crystal)) return false;
        DeselectCrystalsConfirmation();
        return true;
    }

    public bool TakeWithoutQuestion(Currency currency)
    {
        if (!CanTake(currency))
        {
            ShowMissing(currency);
            return false;
        }
        Currencies.Take(currency);
        if (currency is { Value: > 0 } and (Gold or Crystal)) SoundController.Instance.PlaySound(currency is Gold ? "GoldPaid" : "CrystalsPaid");
        return true;
    }

    /// <summary>What belongs to one event is worth nothing in the next.</summary>
    public void Empty(string currencyId) => Take(new Currency(GetValue(currencyId), currencyId));

    void ShowMissing(Currency currency)
    {
        NotifyAll("OnMissingCurrency", currency);
        var missing = (currency.Value - GetValue(currency.GetID())).ToFormattedString();
        InfoText.Instance.Refuse(
            LocalizationRepository.GetText("MissingAmount", missing, LocalizationRepository.GetText(currency.GetID(), missing)), currency.GetID());
    }

    public void Put(Currency currency)
    {
        Currencies.Put(currency);
        NotifyAll("OnPutCurrency", currency);
    }

    public void TakeCurrency(Currency currency) => NotifyAll("OnTakeCurrency", currency);
    public void NotifyUpdateCurrency(Currency currency) => NotifyAll("OnUpdateCurrency", currency);
    /// <summary>The counter of that currency plays its effect; no amount changes.</summary>
    public void FleshCurrency(string currencyId) => NotifyAll("OnFleshCurrency", currencyId);
    public void DeselectCrystalsConfirmation() => takeCrystalsObject = null;
    /// <summary>Tokens are counted by the features that own them, not by the wallet.</summary>
    public void ClaimTokens(KeyIntPair token) => NotifyAll("OnClaimTokens", token);

    [ObserverMethod]
    void OnNewGameStart()
    {
        Put(Energy.ValueOf(MaxEnergy));
        Put(Gold.ValueOf(0));
        Put(Crystal.ValueOf(0));
        Put(ResearchScroll.ValueOf(0));
        Put(ShardDust.ValueOf(0));
    }

    [ObserverMethod] void OnGameStarted() => Currencies.UpdateAll();
}
