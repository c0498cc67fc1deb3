namespace NSGameTask.Model;

using NSCamera;
using NSCopperKettle.Save;

/// <summary>Most tasks are done here, and the others begin here.</summary>
static class ShopCounter
{
    public static void Show()
    {
        UIController.Instance.ShowMainScreen();
        CameraController.Instance.FocusToScreen(Profile.Instance.ProfileData!.CounterHolder.OriginTile);
    }

    /// <summary>And then the panel where the task is done.</summary>
    public static void ShowThen(Action openPanel)
    {
        Show();
        openPanel();
    }
}
