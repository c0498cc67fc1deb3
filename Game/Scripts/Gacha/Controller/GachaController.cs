namespace NSGacha;

using NSCopperKettle.Base;

public sealed class GachaController : MonoController<GachaController>
{
    public void OpenGachaPanel() => NotifyAll("OnOpenGachaPanel");
}
