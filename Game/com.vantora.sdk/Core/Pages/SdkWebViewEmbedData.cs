namespace Vantora.Core;

/// <summary>The session as a page gets to know it.</summary>
public class SdkWebViewEmbedData
{
    public int GameId { get; set; }
    public string? Schema { get; set; }
    public string? GameAccountId { get; set; }
    public string? DeviceId { get; set; }
    public string? Language { get; set; }
    public string? AccessToken { get; set; }
    public string? RefreshToken { get; set; }
    public bool IsSupportAcceleration { get; set; }
    public string? ScriptPattern { get; set; }
}
