namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSIAP;
using NSIAP.Model;

/// <summary>min|max, in the platform's coins</summary>
public sealed class KestraGoldSpend : Prerequisite<IAPController>
{
    readonly IntRange intRange;

    public KestraGoldSpend(string args) : base(args) => intRange = new IntRange(IntArg(0), IntArg(1));

    static int Spent => IAPController.Instance.IapHolder.KestraGoldSpent;

    public override string RequiredText => "";

    public override bool IsSatisfied() => intRange.InRange(Spent);

    [ObserverMethod] void OnBuyOffer(Offer offer) => Test();
}
