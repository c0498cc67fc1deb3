namespace NSReward.Model;

using NSCopperKettle.Model;

[Usage("amount", "Crystals.")]
public sealed class CrystalReward(string args) : Reward(args)
{
    readonly Crystal crystal = Crystal.ValueOf(Arg<long>(args, 0));

    public override void ClaimWithoutInfo() => CurrenciesController.Instance.Put(crystal);
    public override string GetSpriteId() => Crystal.Id;
    public override int GetRewardAmount() => Shown(crystal.Value);
    protected override string NameKey => Crystal.Id;
}
