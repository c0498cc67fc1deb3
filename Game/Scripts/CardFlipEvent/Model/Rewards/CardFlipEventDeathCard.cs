namespace NSReward.Model;

using NSCopperKettle.Model;

[Usage("", "The losing card: nothing.")]
public sealed class CardFlipEventDeathCard(string args) : Reward(args)
{
    public override void ClaimWithoutInfo() { }
    public override void Claim() => ClaimWithoutInfo();
    public override string GetSpriteId() => "CardFlipEventDeathCard";
    public override int GetRewardAmount() => 0;
    protected override string NameKey => "DeathCard";
}
