namespace NSWheelRollEvent.View;

using NSCopperKettle.Base;
using NSFairs.View;

/// <summary>Anchors or shells. The store has more anchors.</summary>
public sealed class WheelRollCurrencyRollView : FairCounter
{
    protected override void WhenCreated()
    {
        base.WhenCreated();
        WheelRollEventController.Instance.Attach(this);
    }

    /// <summary>What a turn brings is there before the light stands on it: the counter doesn't give it away.</summary>
    [ObserverMethod] void OnEnableDisableWindowInput(bool enable) => Hold(!enable);

    void OnTapStore() => WheelRollEventController.Instance.OpenWheelRollEventPanelStore();
}
