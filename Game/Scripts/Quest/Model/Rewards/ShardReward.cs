namespace NSReward.Model;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCustomer.Model;
using NSQuest;
using NSShardsExchange;

[Usage("heroine|shards", "Shards of a heroine; for one who has them all they become dust.")]
[Argument<Customer>(0)]
public sealed class ShardReward(string args) : Reward(args)
{
    readonly int amount = Arg<int>(args, 1);
    bool? isShardDust;
    int dustAmount;

    /// <summary>Whose shards a table's row gives; none for other rewards.</summary>
    public static string? HeroineOf(KeyStringPair? row) => row is { id: nameof(ShardReward) } ? row.Value.Split('|')[0] : null;

    public string CustomerId { get; set; } = Arg<string>(args, 0);
    /// <summary>She has all hers: more of them only bring dust.</summary>
    public bool IsComplete => QuestController.Instance.IsQuestHeroShardsMaxed(CustomerId);
    /// <summary>What the last claim came to.</summary>
    public bool IsDust => isShardDust == true;
    public int Dust => dustAmount;
    public override Reward Given => isShardDust ?? IsComplete ? new CurrencyReward($"{ShardDust.Id}|{Worth}") : this;
    int Worth => ShardsExchangeController.Instance.GetShardDustsForHero(CustomerId, amount);

    public void ClaimShards(bool sendNotifications)
    {
        isShardDust = IsComplete;
        QuestController.Instance.ClaimHeroShardReward(CustomerId, GetSpriteId(), amount, sendNotifications);
        SetDustAmount();
    }

    public void SetDustAmount()
    {
        if (IsDust) dustAmount = Worth;
    }

    /// <summary>Whoever has them all only gets dust.</summary>
    public override string? WhySpare => IsComplete ? LocalizationRepository.GetText("AllHerShards") : null;

    public override void ClaimWithoutInfo() => ClaimShards(false);
    public override void Claim() => ClaimShards(true);
    public override string GetSpriteId() => CustomerId;
    public override string CardSpriteId => CardOf(CustomerId);
    /// <summary>Her portrait with its ground.</summary>
    public static string CardOf(string customerId) => customerId + "_Face";
    public override int GetRewardAmount() => amount;
    protected override string NameKey => CustomerId;
}
