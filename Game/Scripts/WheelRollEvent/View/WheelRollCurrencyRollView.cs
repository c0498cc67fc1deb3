namespace NSWheelRollEvent.View;

using NSFairs.View;

/// <summary>Anchors or shells. The store has more anchors.</summary>
public sealed class WheelRollCurrencyRollView : FairCounter
{
    void OnTapStore() => WheelRollEventController.Instance.OpenWheelRollEventPanelStore();
}
