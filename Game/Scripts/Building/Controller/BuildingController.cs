namespace NSBuilding;

using NSBuilding.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Save;

public sealed class BuildingController : MonoController<BuildingController>
{
    public Buildings Buildings => Profile.Instance.ProfileData!.Buildings;
    public void OpenBuildingsPanel() => NotifyAll("OnOpenBuildingsPanel");
}
