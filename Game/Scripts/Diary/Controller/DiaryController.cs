namespace NSDiary;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSDiary.Model;
using NSDiary.Save;

public sealed class DiaryController : MonoController<DiaryController>
{
    public Girls Girls => Profile.Instance.ProfileData!.Girls;
    public Gifts Gifts => Profile.Instance.ProfileData!.Gifts;

    public void OpenDiaryPanel() => NotifyAll("OnOpenDiaryPanel");
    public void OpenGirlWindow(GirlInstance girl) => NotifyAll("OnOpenGirlWindow", girl);
    public void FlyAffinity(Gift gift, int giftedCount) => NotifyAll("OnFlyAffinity", gift, giftedCount);
    public void PrerequisiteSatisfied(Prerequisite prerequisite) => NotifyAll("OnPrerequisiteSatisfied", prerequisite);

    public void ClaimGiftReward(GiftInstanceStack stack)
    {
        Gifts.Put(stack);
        NotifyAll("OnClaimGiftReward", stack);
    }

    public void UnlockGirl(GirlInstance girl)
    {
        Girls.UnlockGirl(girl);
        NotifyAll("OnUnlockGirl", girl);
    }

    public void GiveGiftsToGirl(GirlInstance girl, GiftInstance gift, int amount) => NotifyAll("OnGiveGiftsToGirl", girl, gift, amount);

    public void UnlockStory(Story story)
    {
        Girls.UnlockStory(story);
        NotifyAll("OnUnlockStory", story);
    }

    public void StoryRead(Story story)
    {
        Girls.StoryRead(story);
        NotifyAll("OnStoryRead", story);
    }

    public void SetFavoriteGirl(string girlId, bool isFavorite)
    {
        Girls.SetFavoriteGirl(girlId, isFavorite);
        NotifyAll("OnSetFavoriteGirl", girlId, isFavorite);
    }
}
