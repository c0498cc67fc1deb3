namespace Vantora.Runtime;

using Hollix;
using Vantora.Core;

public sealed class HollixRuntimeInfoProvider : IRuntimeInfoProvider
{
    public bool IsEditor => App.IsEditor;
    public bool IsWebGl => false;
    public bool SupportsAccelerometer => SdkManager.InputCompatibility.HasAccelerometer();
    public string Platform => App.IsEditor ? "Editor" : App.Platform;
    public string PersistentDataPath => App.DataFolder;
    public string ApplicationIdentifier => RuntimeApplicationIdentifierProvider.GetCurrent();
    public string DeviceId => App.DeviceId;
}

public static class RuntimeApplicationIdentifierProvider
{
    public static string GetCurrent() => App.Identifier.Trim();
}
