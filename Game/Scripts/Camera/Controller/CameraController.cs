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

    /// <summary>Goes just as far as it takes to have it between the bars: what else was in view stays there.</summary>
    public void BringIntoView(TileGrid grid)
    {
        var corners = new[] { new Vector3(grid.X, grid.Y, 0), new(grid.X + grid.Width, grid.Y, 0), new(grid.X, grid.Y + grid.Height, 0), new(grid.X + grid.Width, grid.Y + grid.Height, 0) }
            .Select(corner => MainCamera.WorldToScreen(MapController.Instance.GetWorldPosition(corner))).ToList();
        var (lower, upper) = (CameraDrag.Instance.ClearLower, Screen.Size - Bars.Upper);
        var missing = new Vector2(
            Missing(corners.Min(corner => corner.X), corners.Max(corner => corner.X), lower.X, upper.X),
            Missing(corners.Min(corner => corner.Y), corners.Max(corner => corner.Y), lower.Y, upper.Y));
        if (missing != Vector2.Zero) CameraDrag.Instance.Glide(missing * MainCamera.PixelRatio);
    }

    /// <summary>How far from..to lies outside; what is too large for the room lies in its middle.</summary>
    static float Missing(float from, float to, float lower, float upper) =>
        to - from > upper - lower ? (from + to - lower - upper) / 2 : Math.Min(0, from - lower) + Math.Max(0, to - upper);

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
