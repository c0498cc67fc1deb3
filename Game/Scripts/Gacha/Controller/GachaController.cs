namespace NSGacha;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class GachaController : MonoController<GachaController>
{
    public void OpenGachaPanel() => NotifyAll("OnOpenGachaPanel");
}
