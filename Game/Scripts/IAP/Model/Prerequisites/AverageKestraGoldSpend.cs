namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSIAP;
using NSIAP.Model;

/// <summary>min|max, in the platform's coins</summary>
public sealed class AverageKestraGoldSpend : Prerequisite<IAPController>
{
    readonly IntRange intRange;

    public AverageKestraGoldSpend(string args) : base(args) => intRange = new IntRange(IntArg(0), IntArg(1));

    static int Spent => IAPController.Instance.IapHolder.KestraGoldSpent;
    static int Count => IAPController.Instance.IapHolder.BoughtOffersCount;

    public override string RequiredText => "";

    public override bool IsSatisfied() => intRange.InRange(Spent > 0 && Count != 0 ? Spent / Count : 0);

    [ObserverMethod] void OnBuyOffer(Offer offer) => Test();
}
