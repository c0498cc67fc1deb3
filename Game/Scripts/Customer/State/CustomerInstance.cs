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

    /// <summary>Exactly 1 means that nobody has haggled over the price yet.</summary>
    public float GoldPriceMultiplier => goldPriceMultiplier;
    public int SmallTalk => smallTalk;
    public int EnergyOnRefuse => energyOnRefuse;

    /// <summary>Somebody the player hasn't met has learned nothing yet.</summary>
    public QuestHero QuestHero => Profile.Instance.ProfileData!.Quests.QuestHeroes.GetQuestHero(id) ?? new QuestHero(Customer);
    public Blueprint Blueprint => craftedItem!.Blueprint;
    public bool IsSmallTalkActivated => smallTalk != 0;
    public bool IsSmallTalkSucces => smallTalk > 0;
    public bool IsSmallTalkFailed => smallTalk < 0;

    public Gold SellGoldPrice => PriceTimes(goldPriceMultiplier);
    public Gold SurchargedPrice => PriceTimes(SurchargeMultiplier);
    public Gold DiscountedPrice => PriceTimes(DiscountMultiplier);
    float SurchargeMultiplier => 2 * QuestHero.SkillShopSurchargePriceModifier;
    float DiscountMultiplier => 0.5f * QuestHero.SkillShopDiscountPriceModifier;
    Gold PriceTimes(float multiplier) => Gold.ValueOf(Whole(multiplier * craftedItem!.Gold.Value));
    public Energy SurchargeEnergy => Energy.ValueOf(Whole(QuestHero.SkillShopSurchargeEnergyModifier * Blueprint.SurchargeEnergy.Value));
    public Energy DiscountEnergy => Energy.ValueOf(Whole(QuestHero.SkillShopDiscountEnergyModifier * Blueprint.DiscountEnergy.Value));

    /// <summary>Halves go to the even neighbour.</summary>
    public static int Whole(float amount) => (int)MathF.Round(amount);

    // ---- whatever was haggled before, the price is set anew; what energy it moved is settled when she is sent away

    public void Surcharge(int energyAmount)
    {
        goldPriceMultiplier = SurchargeMultiplier;
        energyOnRefuse += energyAmount;
    }

    public void Discount(int energyAmount)
    {
        goldPriceMultiplier = DiscountMultiplier;
        energyOnRefuse -= energyAmount;
    }

    public void SmallTalkSucces(int amount)
    {
        smallTalk = 1;
        energyOnRefuse -= amount;
    }

    public void SmallTalkFailed() => smallTalk = -1;
}
