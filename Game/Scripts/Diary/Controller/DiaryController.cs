namespace NSDiary;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSDiary.Save;

public sealed class DiaryController : MonoController<DiaryController>
{
    public Girls Girls => Profile.Instance.ProfileData!.Girls;
    public Gifts Gifts => Profile.Instance.ProfileData!.Gifts;
    public void OpenDiaryPanel() => NotifyAll("OnOpenDiaryPanel");

    public void ClaimGiftReward(GiftInstanceStack stack)
    {
        Gifts.Put(stack);
        NotifyAll("OnClaimGiftReward", stack);
    }
}
