namespace NSCustomer.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCraft.Model;
using NSCraft.Save;
using NSCustomer.Model;
using NSQuest.Save;

/// <summary>A heroine on her visit to the shop: what she wants to buy, and how the haggling went so far.</summary>
public sealed class CustomerInstance : Model
{
    [Saved] string id = "";
    [Saved] CraftedItem? craftedItem;
    [Saved] float goldPriceMultiplier = 1;
    [Saved] int smallTalk;
    [Saved] int energyOnRefuse;
    Customer? customer;

    CustomerInstance() { }
    public CustomerInstance(Customer customer) => (this.customer, id) = (customer, customer.GetID());

    public override string GetID() => id;
    public Customer Customer => customer ??= CustomersRepository.Instance.GetByID(id)!;

    /// <summary>None until she has seen something she likes.</summary>
    public CraftedItem? CraftedItem => craftedItem;
    public void SetItem(CraftedItem item) => craftedItem = item;

    public float GoldPriceMultiplier => goldPriceMultiplier;
    public int SmallTalk => smallTalk;
    public int EnergyOnRefuse => energyOnRefuse;
    public Gold SellGoldPrice => Gold.ValueOf(0);

    public QuestHero QuestHero => Profile.Instance.ProfileData!.Quests.QuestHeroes.GetQuestHero(id)!;
    public Blueprint Blueprint => craftedItem!.Blueprint;
    public bool IsSmallTalkActivated => smallTalk != 0;
    public bool IsSmallTalkSucces => smallTalk > 0;
    public bool IsSmallTalkFailed => smallTalk < 0;
    public Energy SurchargeEnergy => Blueprint.SurchargeEnergy;
    public Energy DiscountEnergy => Blueprint.DiscountEnergy;

    public void Surcharge(int energyAmount) { }
    public void Discount(int energyAmount) { }
    public void SmallTalkSucces(int amount) { }
    public void SmallTalkFailed() { }
}
