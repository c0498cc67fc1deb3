namespace NSExpansion.View;

using NSCopperKettle.Base;
using NSShopCustomization.View;

/// <summary>The shop has grown.</summary>
public sealed class ExpansionComplete : UIView
{
    [Authored] SceneObject content;
    [Authored] RoomPicture picture;

    protected override void WhenCreated() => ExpansionController.Instance.Attach(this);

    [ObserverMethod] void OnClaimExpansion() => PopupController.Instance.ShowPopupWindow(this, Open);

    void Open()
    {
        var holder = ExpansionController.Instance.ExpansionHolder;
        picture.ShowRoom(holder.Floors[0], holder.WallFrame);
        content.SetActive(true);
        SoundController.Instance.PlaySound("CraftingCompleted");
    }

    void OnTapClose()
    {
        content.SetActive(false);
        PopupController.Instance.ClosePopupWindow(this);
    }
}
