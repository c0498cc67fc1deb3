namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSIAP;
using NSIAP.Model;

[Usage("least|most", "Has spent so many US cents in the store.")]
public sealed class KestraGoldSpend(string args) : Prerequisite<IAPController>(args)
{
    readonly IntRange intRange = new(Arg<int>(args, 0), Arg<int>(args, 1));

    static int Spent => IAPController.Instance.IapHolder.KestraGoldSpent;

    public override string RequiredText => "";

    public override bool IsSatisfied() => intRange.InRange(Spent);

    [ObserverMethod] void OnBuyOffer(Offer offer) => Test();
}
