namespace NSConsumables;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

public sealed class ConsumableController : MonoController<ConsumableController>
{
    /// <param name="kinds">Class names of the effects that can be used here.</param>
    public void OpenConsumablePanel(List<string> kinds, Action<StringStack> onTap) => NotifyAll("OnOpenConsumablePanel", kinds, onTap);
    public void CloseConsumablePanel() => NotifyAll("OnCloseConsumablePanel");
}
