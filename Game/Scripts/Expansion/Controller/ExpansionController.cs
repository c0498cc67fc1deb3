namespace NSExpansion;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSExpansion.Save;

public sealed class ExpansionController : MonoController<ExpansionController>
{
    public ExpansionHolder ExpansionHolder => Profile.Instance.ProfileData!.ExpansionHolder;
    public void ShowExpansionPanel() => NotifyAll("OnOpenExpansionPanel");
}
