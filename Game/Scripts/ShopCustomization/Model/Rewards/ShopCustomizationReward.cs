namespace NSReward.Model;

using NSCopperKettle.Model;
using NSShopCustomization;
using NSShopCustomization.Model;

[Usage("design", "A floor or a wall.")]
public sealed class ShopCustomizationReward(string args) : Reward(args)
{
    readonly ShopCustomizationModel design = ShopCustomizationRepository.Instance.GetByID(Arg<string>(args, 0))
        ?? throw new InvalidOperationException($"There is no design '{args}'.");

    public override void ClaimWithoutInfo()
        => ShopCustomizationController.Instance.ShopCustomization.AddShopCustomization(design);

    public override string GetSpriteId() => design.GetID();
    public override string CardSpriteId => design.SampleId;
    public override int GetRewardAmount() => 1;
    protected override string NameKey => design.GetID();
}
