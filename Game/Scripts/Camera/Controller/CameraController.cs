namespace NSCamera;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Save;
using NSCopperKettle.View;
using NSMap;
using NSQuillet;

/// <summary>Where the player looks. Features move the view to what they talk about.</summary>
public sealed class CameraController : MonoController<CameraController>
{
    const string TutorialIntroStoryId = "00_tut";
    /// <summary>Of half the view's height.</summary>
    const float EdgePart = 0.15f;
    const float StoryFadeSeconds = 0.5f;

    [Authored] float tutorialStartOrthographicSize = 7;
    Camera? mainCamera;

    /// <summary>Also while it is switched off.</summary>
    public Camera MainCamera => mainCamera is { IsAlive: true } ? mainCamera : mainCamera = Scenes.Find<Camera>(includeInactive: true)!;
    public Transform MainCameraTransform => MainCamera.Transform;

    protected override void WhenCreated() => QuilletController.Instance.Attach(this);

    /// <summary>The point is seen, not just touched by an edge.</summary>
    public bool InScreen(Vector3 position)
    {
        var (at, high) = (MainCameraTransform.Position, MainCamera.Size);
        var wide = high * MainCamera.Aspect;
        return at.X - wide < position.X && position.X < at.X + wide && at.Y - high < position.Y && position.Y < at.Y + high;
    }

    /// <summary>The nearest place that is well in view.</summary>
    public Vector3 NearestInScreen(Vector3 position)
    {
        var (at, high) = (MainCameraTransform.Position, MainCamera.Size);
        var (middle, reach) = (new Vector2(at.X, at.Y), new Vector2(high * MainCamera.Aspect, high) - new Vector2(high * EdgePart));
        return new Vector3(Vector2.Clamp(new Vector2(position.X, position.Y), middle - reach, middle + reach), position.Z);
    }

    public void FocusToScreen(Vector3 position) => CameraDrag.Instance.FocusToScreen(position);
    public void FocusToScreen(Tile tile) => FocusToScreen(MapController.Instance.GetWorldPosition(tile));
    public void FocusToScreenInstant(Tile tile) => CameraDrag.Instance.FocusToScreenInstant(MapController.Instance.GetWorldPosition(tile));

    /// <summary>Goes there, unless it lies between the bars already.</summary>
    public void BringIntoView(TileGrid grid)
    {
        Vector3[] corners = [new(grid.X, grid.Y, 0), new(grid.X + grid.Width, grid.Y, 0), new(grid.X, grid.Y + grid.Height, 0), new(grid.X + grid.Width, grid.Y + grid.Height, 0)];
        if (!corners.All(IsClear)) FocusToScreen(MapController.Instance.GetWorldPosition(grid.Middle));
    }

    bool IsClear(Vector3 place)
    {
        var seen = MainCamera.WorldToScreen(MapController.Instance.GetWorldPosition(place));
        return seen == Vector2.Clamp(seen, Bars.Lower, Screen.Size - Bars.Upper);
    }

    public void OrthographicSizeChanged() => NotifyAll("OnOrthographicSizeChanged", MainCamera.Size);

    /// <summary>A story fills the screen: once it has faded in, the map behind it isn't drawn.</summary>
    [ObserverMethod] void OnStoryStarted(string storyId) => After(StoryFadeSeconds, () => MainCamera.Enabled = false);

    [ObserverMethod] void OnStoryCompleted(string storyId) => ShowMap(storyId);
    [ObserverMethod] void OnStoryCanceled(string storyId) => ShowMap(storyId);

    void ShowMap(string storyId)
    {
        CancelCalls();
        if (storyId == TutorialIntroStoryId)
        {
            FocusToScreenInstant(Profile.Instance.ProfileData!.CounterHolder.OriginTile);
            CameraDrag.Instance.SetOrthographicSize(tutorialStartOrthographicSize);
        }
        MainCamera.Enabled = true;
    }
}
