namespace Vantora.Core;

/// <summary>Facts of this start, shared by all services.</summary>
public class SdkCoreStartupState(int gameId, bool isZembra)
{
    public int GameId { get; set; } = gameId;
    public bool IsZembra { get; } = isZembra;
    public bool IsEditor { get; set; }
    public string? Platform { get; set; }
    public bool SupportsAccelerometer { get; set; }
    public SdkRuntimeMode RuntimeMode { get; set; }
    public string DeviceId { get; set; } = "";

    /// <summary>The link scheme with which the platform's pages address this application.</summary>
    public string Schema { get; set; } = "";

    internal bool IsWebPlayer => Platform == "WebGL" && !IsEditor;
}
