namespace NSVantora;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSTutorial;
using Vantora;
using Vantora.FloatingButton;

/// <summary>
/// When and where the platform's round button lies over the game. During the first hour it is away: nothing may cover what the
/// hand points at. Later it waits at the right edge, docks beside the bars, and leaves while the player does anything else.
/// </summary>
public sealed class AccountButton : MonoSingleton<AccountButton>
{
    /// <summary>A quarter of it lies beyond the edge where it docks, and it catches the pointer as far around itself, in interface units.</summary>
    const float Beyond = 24, Around = 50;
    /// <summary>What closes is seen for so long, the last buyer longest: the button doesn't come back on top of it.</summary>
    const float Leaving = 0.75f;
    /// <summary>So far down from the upper edge it would lie on the store.</summary>
    const float StoreEnd = 475;

    bool isElsewhere, madeRoom;
    float free;
    SceneObject? round;

    static ISdkManager Sdk => SdkManager.Instance;

    /// <summary>Pixels along the edges where it can't dock. On the right only the store is in its way, above the middle where it begins.</summary>
    public static SafeAreaInsets Taken => new(Pixels(Bars.Side), Pixels(Bars.Top), Existing is { IsAtStore: true } ? Pixels(Bars.Side) : 0, Pixels(Bars.Bottom + Taller));
    /// <summary>In a tall window the floor reaches the sides, and would lie below it. There it docks further up, beside the walls.</summary>
    static float Taller => Math.Max(0, Screen.Height / ScreenCanvas.Scale - 1080);
    static float Pixels(float bar) => (bar + Beyond + Around) * ScreenCanvas.Scale;

    /// <summary>Asked in every frame.</summary>
    bool IsAtStore => (round ??= Scenes.FindObject(FloatingButtonUiBuilder.ButtonObjectName)) is { IsAlive: true } button
        && button.Rect.ToScreen().Y > Screen.Height - StoreEnd * ScreenCanvas.Scale;

    protected override void WhenCreated()
    {
        GameController.Instance.Attach(this);
        TutorialController.Instance.Attach(this);
        UIController.Instance.Attach(this);
    }

    protected override void EachFrame()
    {
        free = isElsewhere || Keys.Windows.Count > 0 ? 0 : free + FrameTime.UnscaledDelta;
        var needed = free < Leaving;
        // The platform shows it again by itself when a guest becomes a member, which can happen in the store.
        if (needed ? !Sdk.IsFloatingActionButtonVisible : !madeRoom) return;
        madeRoom = needed;
        Sdk.IsFloatingActionButtonVisible = !needed;
    }

    [ObserverMethod]
    void OnGameStarted()
    {
        if (TutorialController.Instance.TutorialHolder.IsFinished) Unlock();
        else Sdk.IsFloatingActionButtonLocked = true;
    }

    [ObserverMethod] void OnFinishTutorial() => Unlock();
    [ObserverMethod] void OnHideBottomMenu() => isElsewhere = true;
    [ObserverMethod] void OnShowMainScreen() => isElsewhere = false;

    void Unlock()
    {
        Sdk.IsFloatingActionButtonLocked = false;
        // The lock has taken back the wish to see it.
        madeRoom = false;
        Sdk.IsFloatingActionButtonVisible = true;
    }
}
