namespace NSCustomer.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSRack;

public sealed class CustomerSystem : Model
{
    /// <summary>The more there is to see on the racks, the sooner the next customer comes; in seconds.</summary>
    public FloatRangeToFloat[] itemsOnRacksToSpawnTimes = [];
    public float smallTalkSuccesPercentage, smallTalkSuccesModifier, smallTalkFailModifier;
    /// <summary>Heroines who never come to buy.</summary>
    [Refers<Customer>] public string[] forbidenCustomers = [];

    public override string GetID() => "";

    public TimeSpan SpawnTime
    {
        get
        {
            var shown = RackController.Instance.Racks.ItemsOnRacks.Count;
            var time = Array.Find(itemsOnRacksToSpawnTimes, range => range.InRange(shown)) ?? itemsOnRacksToSpawnTimes[^1];
            return TimeSpan.FromSeconds(time.Value);
        }
    }

    public bool IsCustomerForbiden(string customerId) => forbidenCustomers.Contains(customerId);
    public float SmallTalkSuccesPercentage => smallTalkSuccesPercentage;
    public float SmallTalkSuccesModifier => smallTalkSuccesModifier;
    public float SmallTalkFailModifier => smallTalkFailModifier;
}
