namespace NSReward.Model;

using NSCopperKettle.Model;
using NSDiary;
using NSDiary.Model;
using NSDiary.Save;

[Usage("gift|amount", "Gifts to give to friends.")]
[Argument<Gift>(0)]
public sealed class GiftReward(string args) : Reward(args)
{
    readonly Gift gift = GiftRepository.Instance.GetByID(Arg<string>(args, 0))
        ?? throw new InvalidOperationException($"There is no gift '{args}'.");
    readonly int giftAmount = Arg<int>(args, 1);

    public override void ClaimWithoutInfo()
        => DiaryController.Instance.ClaimGiftReward(GiftInstanceStack.NewInstance(new GiftInstance(gift), giftAmount));

    public override string GetSpriteId() => gift.GetID();
    public override int GetRewardAmount() => giftAmount;
    protected override string NameKey => gift.GetID();
}
