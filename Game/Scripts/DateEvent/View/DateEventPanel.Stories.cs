namespace NSDateEvent.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSQuillet;
using NSTutorial;
using Quillet;

/// <summary>What is told at a picnic. A quiz takes its tea and counts its points itself; here they are kept.</summary>
public sealed partial class DateEventPanel
{
    const string Score = "G_Quiz_Score", Energy = "G_Quiz_Energy", Question = "G_TargetQuestion", Told = "G_Stories_Told", LibraryEntry = "DateEvent";

    Action? whenTold;
    string storyName = "";
    int lastTrackedQuizScore;
    StoryVariables? heard;

    [ObserverMethod]
    void OnOpenDateEventPanel()
    {
        if (Guests is not { IsOver: false } guests) return;
        ShowPlace();
        if (guests.IsIntroCompleted) ShowContent();
        else Play(guests.DateEvent.IntroStoryId, IntroCompleted);
    }

    void IntroCompleted()
    {
        Guests!.IntroCompleted();
        OnOpenDateEventPanel();
        if (IsOpen) TutorialController.Instance.ShowLibraryEntry(LibraryEntry);
    }

    void OnTapTalk()
    {
        if (Guests is not { IsDailyStoryReady: true, CanPlayStory: true } guests)
        {
            SoundButton.RefusePress();
            return;
        }
        var today = TimerController.Instance.DateTimeNow.Date;
        Play(guests.DateEvent.DailyStories[guests.StoryIndex], () => DailyStoryCompleted(today));
    }

    void DailyStoryCompleted(DateTime day)
    {
        Guests!.DailyStoryCompleted(isOfToday: day >= TimerController.Instance.DateTimeNow.Date);
        ShowPoints();
        if (IsOpen) points.Flash();
        ShowTalk();
    }

    /// <summary>Without tea she could only say so: what the kettle holds is offered first.</summary>
    void OnTapDate()
    {
        if (Guests is { Tokens: 0, TokensToClaim: > 0 }) tokensWindow.ShowBefore(OnTapDate);
        else Play(Guests!.DateEvent.QuilletQuizId, ShowPoints, isQuiz: true);
    }

    void OnTapStory() => QuilletController.Instance.StartStory(Guests!.DateEvent.IntroStoryId, isCancelable: true);
    void OnTapInfo() => TutorialController.Instance.ShowLibraryEntry(LibraryEntry);

    void Play(string story, Action whenTold, bool isQuiz = false)
    {
        if (QuilletController.Instance.IsPlaying) return;
        SetVariables();
        (storyName, this.whenTold) = (story, whenTold);
        QuilletController.Instance.Attach(this);
        if (isQuiz) QuilletController.Instance.StartQuiz(story);
        else QuilletController.Instance.StartStory(story, isCancelable: true);
    }

    [ObserverMethod]
    void OnStoryCompleted(string name)
    {
        if (name != storyName) return;
        StopListening();
        QuilletController.Instance.Detach(this);
        whenTold?.Invoke();
    }

    [ObserverMethod]
    void OnStoryCanceled(string name)
    {
        if (name != storyName) return;
        StopListening();
        QuilletController.Instance.Detach(this);
        whenTold = null;
    }

    // ---- what the script knows and tells

    void SetVariables()
    {
        StopListening();
        var (guests, variables) = (Guests!, Story.Start().Variables);
        lastTrackedQuizScore = guests.LevelPoints;
        variables.Set(Score, guests.LevelPoints);
        variables.Set(Energy, guests.Tokens);
        variables.Set(Question, guests.TargetQuestion);
        variables.Set(Told, guests.StoryIndex);
        heard = variables;
        heard.Updated += Hear;
    }

    /// <summary>Tea that was paid for may arrive while a quiz is open.</summary>
    void TellTokens(int tokens)
    {
        if (heard?.Get(Energy) is float known && known != tokens) heard.Set(Energy, tokens);
    }

    void StopListening()
    {
        if (heard != null) heard.Updated -= Hear;
        heard = null;
    }

    void Hear(string name, object? value)
    {
        if (Guests is not { } guests) return;
        bool Is(string variable) => name.Equals(variable, StringComparison.OrdinalIgnoreCase);
        if (Is(Question) && value is string { Length: > 0 } question) guests.SetTargetQuestion(question);
        if (value is not float number) return;
        var whole = (int)MathF.Round(number);
        if (Is(Energy)) guests.SetTokens(Math.Max(0, whole));
        if (!Is(Score) || whole <= lastTrackedQuizScore) return;
        var gained = whole - lastTrackedQuizScore;
        lastTrackedQuizScore = whole;
        guests.AddLevelPoints(gained);
    }
}
