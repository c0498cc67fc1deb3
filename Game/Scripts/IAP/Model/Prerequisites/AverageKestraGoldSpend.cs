namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSIAP;
using NSIAP.Model;

[Usage("least|most", "Spends so many US cents at a time.")]
public sealed class AverageKestraGoldSpend(string args) : Prerequisite<IAPController>(args)
{
    readonly IntRange intRange = new(Arg<int>(args, 0), Arg<int>(args, 1));

    static int Spent => IAPController.Instance.IapHolder.KestraGoldSpent;
    static int Count => IAPController.Instance.IapHolder.BoughtOffersCount;

    public override string RequiredText => "";

    public override bool IsSatisfied() => intRange.InRange(Spent > 0 && Count != 0 ? Spent / Count : 0);

    [ObserverMethod] void OnBuyOffer(Offer offer) => Test();
}
