namespace NSReward.Model;

using NSCopperKettle.Model;

/// <summary>token|amount</summary>
public sealed class TokenReward(string args) : Reward(args)
{
    readonly KeyIntPair token = new(args.Split('|')[0], int.Parse(args.Split('|')[1]));

    public override void ClaimWithoutInfo() => CurrenciesController.Instance.ClaimTokens(token);
    public override void Claim() => ClaimAndShow();
    public override string GetSpriteId() => token.GetID();
    public override int GetRewardAmount() => token.Value;
    public override string GetLocalizedName() => Text(token.GetID());
}
