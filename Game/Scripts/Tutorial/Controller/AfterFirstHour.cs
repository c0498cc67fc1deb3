namespace NSTutorial;

using NSCopperKettle.Base;

/// <summary>Waits for the end of the first hour, once. Who asks for the same again is the same.</summary>
sealed record AfterFirstHour(Action Begin) : IObserver
{
    [ObserverMethod]
    void OnFinishTutorial()
    {
        TutorialController.Instance.Detach(this);
        Begin();
    }
}
