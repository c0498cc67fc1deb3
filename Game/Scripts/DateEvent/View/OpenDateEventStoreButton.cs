namespace NSDateEvent.View;

using NSCopperKettle.Base;
using NSQuillet;
using Quillet;

/// <summary>Leaves a story for the picnic's store.</summary>
public sealed class OpenDateEventStoreButton : View
{
    const string CloseButton = "CloseBtn";

    void OnTapStore()
    {
        DateEventController.Instance.OpenDateEventStore();
        // To whom nothing is sold any more, the story goes on.
        if (DateEventController.Instance.DateEventHolder.ActiveDateEvent is { IsFriendForGood: true }) return;
        // As with a press on it: an answer that was just given counts.
        if (Story.Current?.Screen.Object.Find(CloseButton)?.Get<Button>() is { } close) close.Click();
        else QuilletController.Instance.CloseQuillet();
    }
}
