namespace NSCopperKettle.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSServer;

/// <summary>Saves every minute, when the player looks away, and when a feature asks for it.</summary>
public sealed class AutoSave : View
{
    const double FocusLostSaveCooldownSeconds = 5, SaveInterval = 60;
    const int MaxFailToSaveTimes = 2;

    Timer? timer;
    int failToSaveTimes;
    bool requestedSavePending, savingStopped;
    long lastExtraSaveFrame = -1;
    double lastFocusLostSaveTime = double.NegativeInfinity;

    protected override void WhenStarted()
    {
        SetupTimer();
        ProfileController.Instance.Attach(this);
        ServerController.Instance.Attach(this);
    }

    void SetupTimer()
    {
        timer = Timer.For(TimeSpan.FromSeconds(SaveInterval));
        timer.Task!.Then(TimerCompleted);
    }

    void TimerCompleted()
    {
        Server.Instance.SavePlayerProfile();
        SetupTimer();
    }

    void SaveNow()
    {
        if (timer is null || savingStopped || lastExtraSaveFrame == FrameTime.Frame) return;
        lastExtraSaveFrame = FrameTime.Frame;
        // What was asked for until now is in it.
        requestedSavePending = false;
        Server.Instance.SavePlayerProfile();
    }

    protected override void WhenPaused(bool paused)
    {
        if (paused) SaveNow();
    }

    protected override void WhenFocused(bool focused)
    {
        if (focused || FrameTime.SinceStart - lastFocusLostSaveTime < FocusLostSaveCooldownSeconds) return;
        lastFocusLostSaveTime = FrameTime.SinceStart;
        SaveNow();
    }

    [ObserverMethod]
    void OnRequestSaveProfile()
    {
        if (requestedSavePending) return;
        requestedSavePending = true;
        TaskController.Instance.WaitForNextFrame().Then(() =>
        {
            if (requestedSavePending) SaveNow();
        });
    }

    [ObserverMethod] void OnSaveProfile() => failToSaveTimes = 0;

    [ObserverMethod]
    void OnSaveProfileFailed()
    {
        if (++failToSaveTimes >= MaxFailToSaveTimes) UIController.Instance.NoConnection();
    }

    [ObserverMethod]
    void OnLoggedInOnAnotherDevice()
    {
        savingStopped = true;
        timer?.Cancel();
    }
}
