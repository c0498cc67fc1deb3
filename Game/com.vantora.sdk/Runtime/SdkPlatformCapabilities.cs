namespace Vantora;

/// <summary>What this build of the SDK can do.</summary>
public static class SdkPlatformCapabilities
{
    public const bool SupportsWebPlatformBridge = false;
    public const bool SupportsDeepLink = true;
    public const bool SupportsZembra = false;
    public const bool SupportsShakeDetection = true;
}
