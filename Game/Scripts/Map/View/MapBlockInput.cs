namespace NSMap.View;

using NSCopperKettle.Base;

/// <summary>Takes the pointer away from furniture and floor while something else has the player's attention.</summary>
public sealed class MapBlockInput : NSCopperKettle.Base.View
{
    protected override void WhenCreated() => MapController.Instance.Attach(this);

    [ObserverMethod] void OnDisableMapInput() => Receivers.Block(Receivers.MapObjects, this);
    [ObserverMethod] void OnEnableMapInput() => Receivers.Release(Receivers.MapObjects, this);
}
