namespace NSMapCharacter.View;

using NSCardFlipEvent;
using NSCardFlipEvent.Save;
using NSCopperKettle.Base;
using NSMapObject;
using NSMapObject.Save;
using NSWheelRollEvent;
using NSWheelRollEvent.Save;

/// <summary>A goose that is in the shop while a weekly fair runs, and shows the way to it.</summary>
public sealed class BunnyView : View
{
    MapCharacterBubble charactersBubble = null!;
    Goose goose = null!;
    Action? invitation;

    protected override void WhenCreated()
    {
        CardFlipEventController.Instance.Attach(this);
        WheelRollEventController.Instance.Attach(this);
        MapObjectController.Instance.Attach(this);
        UIController.Instance.Attach(this);
        goose = Goose.Hatch(Object, out charactersBubble);
        charactersBubble.HideCoin();
        Hide();
    }

    void Hide() => Object.SetActive(false);

    /// <summary>The last fair that started is the one that she knows.</summary>
    void Invite(string icon, Action open)
    {
        invitation = open;
        Object.SetActive(true);
        charactersBubble.SetupAlertIcon(icon);
        charactersBubble.SetupTapAction(open);
        charactersBubble.ShowBuyButton();
    }

    /// <summary>The next fair may have started before this one is put away.</summary>
    void Leave(Action open)
    {
        if (invitation == open) Hide();
    }

    [ObserverMethod] void OnCardFlipEventStart(CardFlipEventInstance running) => Invite(running.AlertIcon, CardFlipEventController.Instance.OpenCardFlipEventPanel);
    [ObserverMethod] void OnCardFlipFreeEventStart(CardFlipFreeEventInstance running) => Invite(running.AlertIcon, CardFlipEventController.Instance.OpenCardFlipFreeEventPanel);
    [ObserverMethod] void OnWheelRollEventStart(WheelRollEventInstance running) => Invite(running.AlertIcon, WheelRollEventController.Instance.OpenWheelRollEventPanel);

    // Seen once, the bubble shows what is on.
    [ObserverMethod] void OnOpenCardFlipEventPanel() => charactersBubble.SetupAlertIcon(CardFlipEventController.Instance.CardFlipEventHolder.CardFlipEventInstance!.AlertIcon);
    [ObserverMethod] void OnOpenCardFlipFreeEventPanel() => charactersBubble.SetupAlertIcon(CardFlipEventController.Instance.CardFlipEventHolder.CardFlipFreeEventInstance!.AlertIcon);
    [ObserverMethod] void OnOpenWheelRollEventPanel() => charactersBubble.SetupAlertIcon(WheelRollEventController.Instance.WheelRollEventHolder.WheelRollEventInstance!.AlertIcon);

    [ObserverMethod] void OnCardFlipEventFinish() => Leave(CardFlipEventController.Instance.OpenCardFlipEventPanel);
    [ObserverMethod] void OnCardFlipFreeEventFinish() => Leave(CardFlipEventController.Instance.OpenCardFlipFreeEventPanel);
    [ObserverMethod] void OnWheelRollEventFinish() => Leave(WheelRollEventController.Instance.OpenWheelRollEventPanel);

    // Nobody stands in the way while the shop is arranged.
    [ObserverMethod] void OnOpenDesignMenu() => goose.Object.SetActive(false);
    [ObserverMethod] void OnOpenEditWindow(MapObjectInstance instance) => goose.Object.SetActive(false);
    [ObserverMethod] void OnShowMainScreen() => goose.Object.SetActive(true);
}
