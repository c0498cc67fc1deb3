namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSDiary;
using NSDiary.Save;

/// <summary>heroine|amount</summary>
public sealed class AffinityCount : Prerequisite<DiaryController>
{
    public string GirlInstanceId { get; }
    public int AmountNeeded { get; }

    public AffinityCount(string args) : base(args)
    {
        GirlInstanceId = ArgsArray[0];
        AmountNeeded = IntArg(1);
    }

    public override string RequiredText => LocalizationRepository.GetText("ReachAffinity", $"{AmountNeeded}", LocalizationRepository.GetText(GirlInstanceId));

    public override bool IsSatisfied() => DiaryController.Instance.Girls.GetGirlInstance(GirlInstanceId)?.Affinity >= AmountNeeded;

    [ObserverMethod]
    void OnGiveGiftsToGirl(GirlInstance girlInstance, GiftInstance giftInstance, int amount)
    {
        if (girlInstance.GetID() == GirlInstanceId) Test();
    }
}
