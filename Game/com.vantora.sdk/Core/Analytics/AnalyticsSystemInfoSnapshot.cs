namespace Vantora.Analytics;

/// <summary>One reading of the device and its system. A number of 0 means unknown, and no text is ever null.</summary>
public sealed class AnalyticsSystemInfoSnapshot
{
    public string AndroidId { get; set => field = value ?? ""; } = "";
    public string DeviceId { get; set => field = value ?? ""; } = "";
    public string PackageName { get; set => field = value ?? ""; } = "";
    public string VersionName { get; set => field = value ?? ""; } = "";
    public long VersionCode { get; set; }
    /// <summary>Screen size in pixels.</summary>
    public int Width { get; set; }
    public int Height { get; set; }
    /// <summary>Screen size in points.</summary>
    public double WidthPoint { get; set; }
    public double HeightPoint { get; set; }
    /// <summary>The screen's density class, in dots per inch.</summary>
    public int DensityDpi { get; set; }
    /// <summary>Pixels in a point.</summary>
    public float Density { get; set; }
    public float NativeScale { get; set; }
    public string Language { get; set => field = value ?? ""; } = "";
    public string Country { get; set => field = value ?? ""; } = "";
    public string OsVersion { get; set => field = value ?? ""; } = "";
    public string DeviceModel { get; set => field = value ?? ""; } = "";
    public string DeviceBrand { get; set => field = value ?? ""; } = "";
    public string Network { get; set => field = value ?? ""; } = "";
    public bool UsesVpn { get; set; }
    /// <summary>The screen's measured density.</summary>
    public float Dpi { get; set; }
    /// <summary>Stands in for <see cref="AndroidId"/> on other systems.</summary>
    public string SystemUuid { get; set => field = value ?? ""; } = "";
}
