namespace NSIAP.Model;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSLocalization.Model;
using NSReward.Model;
using NSServer;
using NSVantora.Model;

/// <summary>Something to buy with the platform's coins, or to take for nothing.</summary>
public class Offer : Model
{
    public string id = "", tarvoId = "", name = "";
    [PictureFile] public string imageUrl = "";
    /// <summary>In US cents.</summary>
    public int price;
    /// <summary>In the platform's coins; without it the price in cents decides.</summary>
    public int vcoinPrice;
    [KindOf<Reward>] public KeyStringPair[] rewards = [];
    public LocalizedLabel[] localizations = [];
    List<Reward>? built;

    public override string GetID() => id;
    public string Name => name;
    public string ImageUrl => imageUrl;
    public int Price => price;
    public int VcoinPrice => vcoinPrice > 0 ? vcoinPrice : VantoraConfig.ToVcoin(price);
    public List<LocalizedLabel> Localizations => [.. localizations];

    /// <summary>Always the same rewards: a patron's bonus on one of them shows everywhere.</summary>
    public List<Reward> Rewards => [.. built ??= Build(rewards, $"Offer '{id}'")];

    /// <summary>Some titles are the offer's own text; what has none is called by what it brings.</summary>
    public string Title => LocalizationRepository.Instance.GetByID(id + "_Title")?.Value ?? LocalizationRepository.Instance.GetByID(id)?.Value
        ?? string.Join(", ", Rewards.Select(PrizeName.WithAmount));

    public void ClaimRewards() => Reward.ClaimAll(Rewards);

    /// <summary>All or none: what holds a reward that can't be built is not given in part.</summary>
    public static List<Reward> Build(KeyStringPair[] rewards, string owner) => [.. rewards.Select(pair =>
        Property.CreateInstance<Reward>(pair) ?? throw new InvalidOperationException($"{owner}: '{pair.GetID()}' is no reward."))];

    public string LocalizedPrice => price == 0 ? LocalizationRepository.GetText("Free") : Server.Player?.Currency switch
    {
        VantoraConfig.CurrencyName => VcoinPrice.ToString(CultureInfo.InvariantCulture),
        null or NSServer.Model.Player.KestraCurrency => price.ToString(CultureInfo.InvariantCulture),
        "USD" or "EUR" => $"{(int)(Server.Player.Modifier * price) / 100f} {Server.Player.Currency}",
        var other => $"{MathF.Round(Server.Player.Modifier * price / 100, MidpointRounding.ToEven)} {other}",
    };
}
