namespace NSDiary;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSDiary.Model;
using NSDiary.Save;

public sealed class DiaryController : MonoController<DiaryController>
{
    protected override void WhenCreated() => GameController.Instance.Attach(this);

    [ObserverMethod]
    void OnInitializeControllers()
    {
        foreach (var girl in Girls.GirlInstances) girl.Reinstance();
        foreach (var stranger in GirlRepository.Instance.GetAll().Where(girl => !Girls.IsUnlocked(girl))) new GirlInstance(stranger).MonitorUnlock();
    }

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
        girl.Reinstance();
        NotifyAll("OnUnlockGirl", girl);
        foreach (var story in girl.Girl.Stories.Where(story => story.CanUnlock)) UnlockStory(story);
    }

    /// <summary>Her stories may open by it, before this returns.</summary>
    public void GiveGiftsToGirl(GirlInstance girl, GiftInstance gift, int amount)
    {
        if (!girl.Girl.GiftIds.Contains(gift.GetID())) return;
        girl.AddAffinity(amount * gift.Gift.Affinity);
        Gifts.Take(gift, amount);
        NotifyAll("OnGiveGiftsToGirl", girl, gift, amount);
    }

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
