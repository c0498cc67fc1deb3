namespace Vantora.Core;

using System.Security.Cryptography;
using System.Text;

/// <summary>The facts of a host without the engine.</summary>
public sealed class DefaultRuntimeInfoProvider : IRuntimeInfoProvider
{
    public bool IsEditor => false;
    public bool IsWebGl => false;
    public bool SupportsAccelerometer => false;

    public string Platform =>
        OperatingSystem.IsWindows() ? "Windows"
        : OperatingSystem.IsMacOS() ? "macOS"
        : OperatingSystem.IsLinux() ? "Linux"
        : "Unknown";

    public string PersistentDataPath { get; } = DataFolder();
    public string ApplicationIdentifier { get; } =
        string.IsNullOrWhiteSpace(AppDomain.CurrentDomain.FriendlyName) ? "Vantora SDK" : AppDomain.CurrentDomain.FriendlyName;
    public string DeviceId { get; }

    public DefaultRuntimeInfoProvider()
    {
        var identity = Encoding.UTF8.GetBytes($"{Environment.MachineName}:{ApplicationIdentifier}");
        DeviceId = Convert.ToHexStringLower(SHA256.HashData(identity).AsSpan(0, 16));
    }

    private static string DataFolder()
    {
        var local = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(string.IsNullOrWhiteSpace(local) ? AppContext.BaseDirectory : local, "VantoraSDK");
    }
}
