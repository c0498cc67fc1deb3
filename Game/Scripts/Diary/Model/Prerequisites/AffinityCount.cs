namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSDiary;
using NSDiary.Model;
using NSDiary.Save;

[Usage("heroine|points", "Has so much friendship with her.")]
[Argument<Girl>(0)]
public sealed class AffinityCount(string args) : Prerequisite<DiaryController>(args)
{
    public string GirlInstanceId { get; } = Arg<string>(args, 0);
    public int AmountNeeded { get; } = Arg<int>(args, 1);

    public override string RequiredText => LocalizationRepository.GetText("ReachAffinity", $"{AmountNeeded}", LocalizationRepository.GetText(GirlInstanceId));

    public override bool IsSatisfied() => DiaryController.Instance.Girls.GetGirlInstance(GirlInstanceId)?.Affinity >= AmountNeeded;

    [ObserverMethod]
    void OnGiveGiftsToGirl(GirlInstance girlInstance, GiftInstance giftInstance, int amount)
    {
        if (girlInstance.GetID() == GirlInstanceId) Test();
    }
}
