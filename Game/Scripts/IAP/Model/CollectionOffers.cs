namespace NSIAP.Model;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>The offers of a fair. Its id is also the key of its title.</summary>
[ShownById(HasPicture = false)]
public sealed class CollectionOffers : Model
{
    [TextKey] public string id = "";
    public CollectionOffer[] offers = [];

    public override string GetID() => id;
    public List<CollectionOffer> Offers => [.. offers];
    public bool Active => offers.Any(o => o.Active);
    public bool Finished => offers.All(o => o.Finished);
    public TimeSpan StartTimeSpan => offers.Select(o => o.StartTimeSpan).DefaultIfEmpty().Min();
    public TimeSpan AvailableUntilDate => offers.Select(o => o.AvailableUntilDate).DefaultIfEmpty().Max();
}

public sealed class CollectionOffer : DatedOffer
{
    [SpriteId] public string backgroundImage = "";
    [Loaded(typeof(SceneObject))] public string girlImage = "";
    public Vector2 girlPosition, girlSize;
    /// <summary>How often it can be bought; 0 is without end.</summary>
    public int purchasesCount;
}

public enum CollectionOffersType { Daily, Weekly, Monthly }
