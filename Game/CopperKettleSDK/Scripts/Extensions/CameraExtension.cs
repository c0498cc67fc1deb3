namespace NSCopperKettle;

public static class CameraExtension
{
    /// <summary>World units a pixel.</summary>
    public static float PixelRatio(this Camera camera) => camera.PixelRatio;
}
