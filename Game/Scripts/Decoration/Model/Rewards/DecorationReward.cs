namespace NSReward.Model;

using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSDecoration;
using NSDecoration.Model;
using NSDecoration.Save;

[Usage("decoration", "A decoration for the shop.")]
[Argument<Decoration>(0)]
public sealed class DecorationReward(string args) : Reward(args)
{
    public override void ClaimWithoutInfo()
    {
        var decoration = DecorationRepository.Instance.GetByID(ArgsArray[0])!;
        DecorationController.Instance.Decorations.AddToOutOfShop(new DecorationInstance(decoration, new Tile(0, 0)));
    }

    public override string GetSpriteId() => ArgsArray[0];
    public override int GetRewardAmount() => 1;
    protected override string NameKey => ArgsArray[0];
}
