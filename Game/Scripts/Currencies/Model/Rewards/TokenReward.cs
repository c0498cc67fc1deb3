namespace NSReward.Model;

using NSCopperKettle.Model;

[Usage("token|amount", "What a board of tasks or a season counts.")]
public sealed class TokenReward(string args) : Reward(args)
{
    readonly KeyIntPair token = new(Arg<string>(args, 0), Arg<int>(args, 1));

    public override void ClaimWithoutInfo() => CurrenciesController.Instance.ClaimTokens(token);
    public override string GetSpriteId() => token.GetID();
    public override int GetRewardAmount() => token.Value;
    protected override string NameKey => token.GetID();
}
