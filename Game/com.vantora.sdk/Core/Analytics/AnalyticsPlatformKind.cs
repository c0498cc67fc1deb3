namespace Vantora.Analytics;

/// <summary>The collector's numbers for systems; it knows no 4.</summary>
public enum AnalyticsPlatformKind
{
    Unknown = 0,
    Android = 1,
    IOS = 2,
    WebGL = 3,
    Windows = 5,
    MacOS = 6,
}
