namespace NSExpansion.View;

using NSCamera;
using NSCopperKettle.Base;
using NSCounter;
using NSShopCustomization.View;

/// <summary>The shop has grown.</summary>
public sealed class ExpansionComplete : PopupView
{
    /// <summary>Until the wall stands, and a moment to look around.</summary>
    const float LookSeconds = 1.4f;

    [Authored] RoomPicture picture;

    protected override void WhenCreated() => ExpansionController.Instance.Attach(this);

    [ObserverMethod] void OnClaimExpansion() => OpenAfterwards(Setup, LookSeconds);

    /// <summary>Back to work.</summary>
    protected override void OnTapClose()
    {
        base.OnTapClose();
        CameraController.Instance.BringIntoView(CounterController.Instance.Queue);
    }

    void Setup()
    {
        var holder = ExpansionController.Instance.ExpansionHolder;
        picture.ShowRoom(holder.Floors[^1], holder.WallFrame);
    }
}
