namespace NSCamera;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;
using NSMap;

/// <summary>Where the player looks.</summary>
public sealed class CameraController : MonoController<CameraController>
{
    public Camera MainCamera => Camera.Main!;
    public Transform MainCameraTransform => MainCamera.Transform;

    public bool InScreen(Vector3 position)
    {
        var from = MainCameraTransform.Position;
        return Math.Abs(position.X - from.X) < MainCamera.Size * MainCamera.Aspect && Math.Abs(position.Y - from.Y) < MainCamera.Size;
    }

    public void FocusToScreen(Tile tile) => FocusToScreen(MapController.Instance.GetWorldPosition(tile));
    public void FocusToScreen(Vector3 position) => MainCameraTransform.Position = position with { Z = MainCameraTransform.Position.Z };
}
