namespace NSVantora.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSServer;
using Vantora;

/// <summary>The account row of the main menu: who plays, link it, log out.</summary>
public sealed class VantoraAccountButtons : UIView
{
    [Authored] SceneObject accountRow, linkAccountButton;
    [Authored] Label accountText, accountInfo;

    protected override void WhenCreated()
    {
        VantoraController.GetOrCreate().Attach(this);
        accountRow.SetActive(true);
        FitList();
    }

    void FitList()
    {
        var height = Object.Children.Where(c => c.ActiveSelf).Sum(c => c.Rect.Size.Y);
        var scale = height > Rect.Size.Y ? Rect.Size.Y / height : 1;
        Rect.LocalScale = new Vector3(scale, scale, 1);
    }

    protected override void WhenEnabled() => Refresh(VantoraController.GetOrCreate().User);

    [ObserverMethod] void OnVantoraUserChanged(SdkUserStateChangeReason reason, SdkUserProfile? user) => Refresh(user);

    void Refresh(SdkUserProfile? user)
    {
        var isGuest = user is null or { Guest: true };
        linkAccountButton.SetActive(isGuest);
        accountText.SetLocalize(isGuest ? "AccountGuest" : "AccountMember");
        accountInfo.SetLocalize(isGuest ? "AccountGuestInfo" : "AccountMemberInfo");
    }

    void OnTapLinkAccount() => Server.Instance.BindVantoraAccount();
    void OnTapLogout() => Server.Instance.LogoutVantora();
}
