namespace NSCopperKettle.Save;

using NSCopperKettle.Model;
using NSRack;

/// <summary>The wallet: one entry for each currency ever held, in that order.</summary>
public sealed class Currencies
{
    [Saved] List<Currency> currencies = [];

    Currency? Find(string id) => currencies.Find(c => c.GetID() == id);

    public long GetValue(string currencyId) => Find(currencyId)?.Value ?? 0;
    public long EnergyValue => GetValue(Energy.Id);
    public long ResearchScrollValue => GetValue(ResearchScroll.Id);
    public int MaxEnergy => RackController.Instance.Racks.InShop.Sum(rack => rack.EnergyCap);

    public bool CanTake(Currency currency) =>
        currency.Value == 0 || (Find(currency.GetID()) is { } held && currency.CanTake(held.Value));

    public void Put(Currency currency)
    {
        var entry = Find(currency.GetID());
        if (entry == null) currencies.Add(entry = new Currency(currency.Value, currency.GetID()));
        else entry.Set(currency.Add(entry.Value));
        CurrenciesController.Instance.NotifyUpdateCurrency(entry);
    }

    /// <summary>Doesn't ask whether there is enough: the controller does.</summary>
    public void Take(Currency currency)
    {
        if (Find(currency.GetID()) is not { } entry) return;
        entry.Set(currency.Subtract(entry.Value));
        CurrenciesController.Instance.TakeCurrency(currency);
        CurrenciesController.Instance.NotifyUpdateCurrency(entry);
    }

    public void UpdateAll()
    {
        foreach (var entry in currencies.ToArray()) CurrenciesController.Instance.NotifyUpdateCurrency(entry);
    }
}
