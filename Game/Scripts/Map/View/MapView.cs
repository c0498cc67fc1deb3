namespace NSMap.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>The shop's map: a plane of tiles, turned and tilted away from the viewer. Everything on the floor hangs below it.</summary>
public sealed class MapView : MonoSingleton<MapView>
{
    public Transform MapTransform { get; private set; } = null!;

    protected override void WhenCreated()
    {
        MapTransform = new SceneObject("Map", Object).Transform;
        MapTransform.LocalRotation = Quaternion.CreateFromRotationMatrix(Matrix4x4.CreateRotationZ(MathF.PI / 4) * Matrix4x4.CreateRotationX(MathF.PI / 3));
    }
}
