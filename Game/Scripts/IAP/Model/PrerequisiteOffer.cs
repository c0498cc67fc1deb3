namespace NSIAP.Model;

using System.Numerics;
using NSCopperKettle.Model;

/// <summary>Comes once its conditions are met, and stays for a while.</summary>
public sealed class PrerequisiteOffer : PrerequisiteModel
{
    /// <summary>In seconds.</summary>
    [AtLeast(1)] public double availableTime;
    [SpriteId] public string backgroundImage = "";
    [Loaded(typeof(SceneObject))] public string girlImage = "";
    public Vector2 girlPosition, girlSize;
    Offer? offer;

    public double AvailableTime => availableTime;
    public string BackgroundImage => backgroundImage;
    public string GirlImage => girlImage;
    public Vector2 GirlPosition => girlPosition;
    public Vector2 GirlSize => girlSize;
    public Offer? Offer => offer ??= OfferRepository.Instance.GetByID(id);
}
