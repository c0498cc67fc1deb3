namespace NSCounter;

using NSCopperKettle.Save;
using NSCounter.Save;
using NSMapObject;

public sealed class CounterController : FurnitureController<CounterController, CounterHolder>
{
    public CounterHolder CounterHolder => Profile.Instance.ProfileData!.CounterHolder;
    protected override IEnumerable<CounterHolder> PiecesInShop => [CounterHolder];
    protected override void Upgraded(CounterHolder counter) => NotifyAll("OnCounterUpgraded", counter);
}
