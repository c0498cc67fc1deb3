namespace NSIAP.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;

/// <summary>Offers that wait on the street: how long the next one stays, and how many are new.</summary>
public abstract class OfferMapView : UIView
{
    [Authored] Label timerText;
    [Authored] SceneObject content;
    [Authored] Dot dot;

    /// <summary>Of all that are there.</summary>
    protected abstract IEnumerable<Timer?> Timers { get; }
    protected abstract bool HasNew { get; }
    protected abstract void OnTap();

    protected override void WhenCreated() => dot.Ask(() => HasNew ? Sign.Teal(Timers.Count()) : null);

    protected override void EachFrame()
    {
        var next = Timers.OfType<Timer>().MinBy(timer => timer.Remaining);
        content.SetActive(next != null && NSTutorial.TutorialController.Instance.TutorialHolder.IsFinished);
        if (next != null) timerText.SetLocalize(next.Remaining);
    }
}

/// <summary>A crate of goods: what the player's progress has opened.</summary>
public sealed class PrerequisiteOfferMapView : OfferMapView
{
    protected override IEnumerable<Timer?> Timers => IAPController.Instance.PrerequisiteOfferHolder.PrerequisiteOfferInstances.Select(offer => offer.Timer);
    protected override bool HasNew => IAPController.Instance.PrerequisiteOfferHolder.ShowNotification;
    protected override void OnTap() => IAPController.Instance.OpenPrerequisiteOffersWindow();
}

/// <summary>A cart: what is there for everybody, between two dates.</summary>
public sealed class TimeLimitedOfferMapView : OfferMapView
{
    protected override IEnumerable<Timer?> Timers => IAPController.Instance.TimeLimitedOfferHolder.TimeLimitedOfferInstances.Select(offer => offer.Timer);
    protected override bool HasNew => IAPController.Instance.TimeLimitedOfferHolder.ShowNotification;
    protected override void OnTap() => IAPController.Instance.OpenTimeLimitedOffersWindow();
}

/// <summary>Puts both on the street, clear of the ways to the shop: whoever goes by behind them doesn't seem to stand on them.</summary>
public sealed class OffersOnMap : View
{
    protected override void WhenCreated()
    {
        Put("PrerequisiteOfferMap", -4.9f, 6.3f);
        Put("TimeLimitedOfferMap", 6.3f, -4.9f);
    }

    void Put(string template, float x, float y)
    {
        var offers = Templates.Create(template, null);
        var group = offers.Require<DrawGroup>();
        (group.Layer, group.Footprint) = (MapLayers.Things, Vector2.One);
        offers.Transform.LocalScale = new Vector3(MapPlane.DrawingScale);
        offers.SetParent(Object);
        offers.Transform.LocalPosition = new Vector3(x, y, 0);
    }
}
