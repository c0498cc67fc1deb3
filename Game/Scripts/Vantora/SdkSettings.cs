namespace NSVantora;

using Vantora;

/// <summary>What the host adds to the SDK's options: above all where the platform is.</summary>
public static class SdkSettings
{
    public static Func<SdkOptions, SdkOptions> Complete { get; set; } = options => options;
}
