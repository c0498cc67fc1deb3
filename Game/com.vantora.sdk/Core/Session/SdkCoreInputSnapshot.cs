namespace Vantora.Core;

/// <summary>What the game tells the SDK about itself.</summary>
public class SdkCoreInputSnapshot
{
    public int GameId { get; set; }
    public string? GameAccountId { get; set; }
    public Language Language { get; set; }
    public string? DeviceId { get; set; }
}
