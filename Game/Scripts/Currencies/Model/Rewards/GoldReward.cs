namespace NSReward.Model;

using NSCopperKettle.Model;

[Usage("amount", "Gold.")]
public sealed class GoldReward(string args) : Reward(args)
{
    readonly Gold gold = Gold.ValueOf(Arg<long>(args, 0));

    public override void ClaimWithoutInfo()
    {
        CurrenciesController.Instance.Put(gold);
        CurrenciesController.Instance.FleshCurrency(Gold.Id);
    }

    public override string GetSpriteId() => Gold.Id;
    public override int GetRewardAmount() => Shown(gold.Value);
    protected override string NameKey => Gold.Id;
}
