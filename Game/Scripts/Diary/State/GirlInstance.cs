namespace NSDiary.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSDiary.Model;

/// <summary>How close the player is to somebody. Gifts bring her stories, one after the other.</summary>
public sealed class GirlInstance : Model
{
    [Saved] string id = "";
    [Saved] int affinity;

    GirlInstance() { }
    public GirlInstance(Girl girl) => id = girl.GetID();

    public override string GetID() => id;
    public Girl Girl => GirlRepository.Instance.GetByID(id)!;
    public int Affinity => affinity;
    public void AddAffinity(int amount) => affinity += amount;

    static DiaryController Diary => DiaryController.Instance;

    /// <summary>The first story that she doesn't tell yet.</summary>
    public Story? NextStory => Girl.Stories.Find(story => !story.CanUnlock);

    /// <summary>What her next story waits for.</summary>
    public Prerequisite? NextGoal => NextStory?.UnsatisfiedPrerequisites.FirstOrDefault();

    /// <summary>How much closer she can still come: no story waits for more.</summary>
    public int MissingAffinity => Girl.Stories.SelectMany(story => story.UnsatisfiedPrerequisites).OfType<AffinityCount>()
        .Where(goal => goal.GirlInstanceId == id).Select(goal => goal.AmountNeeded - affinity).DefaultIfEmpty().Max();

    /// <summary>Nothing is given as long as something else has to come first.</summary>
    public bool CanReceiveGifts => NextGoal is AffinityCount goal && goal.GirlInstanceId == id;

    public bool HasUnreadStory => Girl.Stories.Exists(story => Diary.Girls.UnreadStories.Contains(story.GetID()));

    /// <summary>The player has something that she likes.</summary>
    public bool CanGiveGift => CanReceiveGifts && Diary.Gifts.GetAllStacks().Exists(stack => Girl.GiftIds.Contains(stack.Item.GetID()));

    // ---- what is still missing is listened for, anew at every start

    public void Reinstance()
    {
        foreach (var missing in Girl.Stories.SelectMany(story => story.UnsatisfiedPrerequisites)) missing.OnPrerequisiteSatisfied += HearStory;
    }

    public void MonitorUnlock()
    {
        if (Girl.CanUnlock) Diary.UnlockGirl(this);
        else foreach (var missing in Girl.UnsatisfiedPrerequisites) missing.OnPrerequisiteSatisfied += HearUnlock;
    }

    void HearUnlock(Prerequisite met)
    {
        if (Girl.CanUnlock && !Diary.Girls.IsUnlocked(Girl)) Diary.UnlockGirl(this);
    }

    void HearStory(Prerequisite met)
    {
        Diary.PrerequisiteSatisfied(met);
        if (Girl.Stories.Find(story => story.Prerequisites.Contains(met)) is { CanUnlock: true } told) Diary.UnlockStory(told);
    }
}
