namespace NSDiary.Save;

using NSCopperKettle.Base;
using NSDiary.Model;

public sealed class GirlInstance : Model
{
    [Saved] string id = "";
    [Saved] int affinity;

    GirlInstance() { }
    public GirlInstance(Girl girl) => id = girl.GetID();

    public override string GetID() => id;
    public Girl Girl => GirlRepository.Instance.GetByID(id)!;
    public int Affinity => affinity;
    public bool CanReceiveGifts => false;

    public void AddAffinity(int amount) => affinity += amount;
    public void Reinstance() { }
    public void MonitorUnlock() { }
}
