namespace NSDiary.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSDiary.Model;
using NSDiary.Save;

/// <summary>Somebody close up, with gifts, stories and what there is to know. Arrows lead to the others.</summary>
public sealed class GirlWindow : PanelView
{
    [Authored] Label girlName;
    [Authored] Image place;
    /// <summary>Where people of a type are met.</summary>
    [Authored] List<KeySpritePair> places;
    [Authored] CharacterPrefabHolder characterPrefabHolder;
    [Authored] OnOffButton giftButton, storiesButton, infoButton;
    [Authored] SceneObject arrows;
    [Authored] Dot notification;
    [Authored] GiftsPage gifts;
    [Authored] GoalPage goal;
    [Authored] GiftingWindow giftingWindow;
    [Authored] StoryWindow storyWindow;
    [Authored] StoryRequirementWindow storyRequirementWindow;
    [Authored] GirlInfoWindow girlInfoWindow;
    GirlInstance? girlInstance;
    /// <summary>What she waited for is there; the bar shows it first.</summary>
    bool affintiyCompleted;

    Figure? Person => characterPrefabHolder.Object.First<Figure>();
    static List<GirlInstance> Known => DiaryController.Instance.Girls.GirlInstances;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        DiaryController.Instance.Attach(this);
        notification.Ask(() => Sign.Red(girlInstance?.HasUnreadStory == true));
        giftButton.SetupTapAction(() => Turn(ShowGoal));
        storiesButton.SetupTapAction(() => Turn(ShowStories));
        infoButton.SetupTapAction(() => Turn(ShowInfo));
    }

    [ObserverMethod]
    void OnOpenGirlWindow(GirlInstance girl)
    {
        Open();
        Setup(girl);
    }

    void Setup(GirlInstance girl)
    {
        girlInstance = girl;
        girlName.SetLocalize(girl.GetID());
        place.Sprite = places.Find(pair => pair.GetID() == girl.Girl.Type)?.Value ?? places[0].Value;
        characterPrefabHolder.Setup(girl.GetID() + "_UI", () => Person?.Play("Greeting"));
        arrows.SetActive(Known.Count > 1);
        CharacterPrefabHolder.Expect(Beside(-1).GetID() + "_UI", Beside(1).GetID() + "_UI");
        giftingWindow.Hide();
        storyRequirementWindow.Hide();
        ShowGoal();
    }

    // ---- pages

    void Turn(Action page)
    {
        SoundController.Instance.PlaySound("PageTurn");
        page();
    }

    void Show(OnOffButton? button, UIView page)
    {
        foreach (var other in new[] { giftButton, storiesButton, infoButton })
            if (other == button) other.SetOn();
            else other.SetOff();
        foreach (var other in new UIView[] { gifts, goal, storyWindow, girlInfoWindow })
            if (other != page) other.Hide();
    }

    /// <summary>The way to her next story. Once she has told them all, they are what is left.</summary>
    void ShowGoal()
    {
        affintiyCompleted = false;
        var girl = girlInstance!;
        giftButton.Object.SetActive(girl.CanReceiveGifts);
        if (girl.CanReceiveGifts)
        {
            Show(giftButton, gifts);
            gifts.Setup(girl, (AffinityCount)girl.NextGoal!, stack => Give(girl, stack), CheckNewStory);
        }
        else if (girl.NextStory != null)
        {
            Show(null, goal);
            goal.Setup(girl);
        }
        else ShowStories();
    }

    void ShowStories()
    {
        Show(storiesButton, storyWindow);
        storyWindow.Setup(girlInstance!, storyRequirementWindow.Setup);
    }

    void ShowInfo()
    {
        Show(infoButton, girlInfoWindow);
        girlInfoWindow.Setup(girlInstance!);
    }

    // ---- gifts

    /// <summary>While the last hearts still fly to the bar, she wants no more.</summary>
    void Give(GirlInstance girl, GiftInstanceStack stack)
    {
        if (girl.CanReceiveGifts) giftingWindow.Setup(girl, stack);
    }

    [ObserverMethod] void OnPrerequisiteSatisfied(Prerequisite prerequisite) => affintiyCompleted = true;

    [ObserverMethod]
    void OnGiveGiftsToGirl(GirlInstance girl, GiftInstance gift, int amount)
    {
        if (!IsOpen || girl != girlInstance) return;
        gifts.ShowHeld();
    }

    /// <summary>A purchase may arrive late.</summary>
    [ObserverMethod]
    void OnClaimGiftReward(GiftInstanceStack stack)
    {
        if (IsOpen) gifts.ShowHeld();
    }

    /// <summary>Once the gifts are out of the way: one wants to see her joy.</summary>
    [ObserverMethod]
    void OnFlyAffinity(Gift gift, int giftedCount)
    {
        if (!IsOpen) return;
        gifts.Fly(gift, giftedCount);
        Person?.Play("Thanks");
    }

    /// <summary>The bar is full, and leads on.</summary>
    void CheckNewStory()
    {
        if (affintiyCompleted && gifts.Object.ActiveSelf) ShowGoal();
    }

    // ---- the player

    void OnTapDiary() => Close();
    void OnTapNext() => Page(1);
    void OnTapPrevious() => Page(-1);

    GirlInstance Beside(int step) => Known[(Known.IndexOf(girlInstance!) + step + Known.Count) % Known.Count];
    void Page(int step) => Turn(() => Setup(Beside(step)));
}
