namespace NSDateEvent.View;

using NSCopperKettle.Base;
using NSQuillet;

/// <summary>Leaves a story for the picnic's store.</summary>
public sealed class OpenDateEventStoreButton : View
{
    const string CloseButton = "CloseBtn";

    void OnTapStore()
    {
        DateEventController.Instance.OpenDateEventStore();
        // To whom nothing is sold any more, the story goes on.
        if (DateEventController.Instance.DateEventHolder.ActiveDateEvent is { IsFriendForGood: true }) return;
        if (Object.Parent?.Find(CloseButton)?.Get<Button>() is { } close) close.Click();
        else QuilletController.Instance.CloseQuillet();
    }
}
